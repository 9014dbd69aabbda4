import { area } from '../../core/area'
import { refuse } from '../../core/envelope'
import { filled, needs } from '../../core/forms'
import { takeUpload } from '../../files/store'

const most = 100 * 1024 * 1024

export default area(({ post }) => {
  // The app's signature is all that an upload brings: it comes without a login.
  post('/filemanage/upload', async ({ request }) => {
    const form = await request.formData().catch(() => refuse('请选择要上传的文件'))
    const file = [...form.values()].find((part) => part instanceof File) ?? refuse('请选择要上传的文件')
    if (file.size > most) refuse('上传文件的大小不能超过100M')
    const filedir = form.get('filedir')
    needs({ filedir }, { filedir: filled })
    return [await takeUpload(Buffer.from(await file.arrayBuffer()), String(filedir))]
  })
})
