/*
 * Takes one uploaded file, checks its size and folder, and stores it.
 */
import { pcimgUrlData } from '../../../src/common/lib/files'
import { area } from '../../core/area'
import { refuse } from '../../core/envelope'
import { needs, textOf } from '../../core/forms'
import { takeUpload } from '../../files/store'

const most = 100 * 1024 * 1024
const folders = [...Object.values(pcimgUrlData), 'indexHome']

export default area(({ post }) => {
  // The app's signature is all that an upload brings: it comes without a login.
  post('/filemanage/upload', async ({ request }) => {
    // A body that is not form data gets the same message as a form without a file.
    const form = await request.formData().catch(() => refuse('请选择要上传的文件'))
    const file = [...form.values()].find((part) => part instanceof File) ?? refuse('请选择要上传的文件')
    // A file of exactly 100 MB, 104857600 bytes, still passes.
    if (file.size > most) refuse('上传文件的大小不能超过100M')
    const filedir = textOf(form.get('filedir'))
    needs({ filedir }, { filedir: folders })
    return [await takeUpload(Buffer.from(await file.arrayBuffer()), filedir)]
  })
})
