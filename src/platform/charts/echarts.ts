import { BarChart, RadarChart, type BarSeriesOption, type RadarSeriesOption } from 'echarts/charts'
import {
  GridComponent,
  TitleComponent,
  type GridComponentOption,
  type RadarComponentOption,
  type TitleComponentOption,
} from 'echarts/components'
import { init, use, type ComposeOption } from 'echarts/core'
import { SVGRenderer } from 'echarts/renderers'

use([BarChart, RadarChart, GridComponent, TitleComponent, SVGRenderer])

export type ChartOption = ComposeOption<
  BarSeriesOption | RadarSeriesOption | GridComponentOption | RadarComponentOption | TitleComponentOption
>

/** Draws a chart that follows the size of its place. The answer takes it away. */
export function drawChart(place: HTMLElement, option: ChartOption): () => void {
  // The size is given, since a page that lies under another one has none.
  const chart = init(place, null, { renderer: 'svg', width: place.clientWidth || 1, height: place.clientHeight || 1 })
  chart.setOption({ animation: false, textStyle: { fontFamily: 'sans-serif' }, ...option })
  const observer = new ResizeObserver(() => {
    const { clientWidth: width, clientHeight: height } = place
    if (width && (width !== chart.getWidth() || height !== chart.getHeight())) chart.resize({ width, height })
  })
  observer.observe(place)
  return () => {
    observer.disconnect()
    chart.dispose()
  }
}
