import type { Figure, ModelScores, ScoreModel } from '@/records/schedules'

export type Score = readonly [host: Figure, guest: Figure]

export const isGiven = (figure: Figure) => figure !== null && figure !== undefined

/** The score of a match, once both sides have theirs. */
export const fullScore = (score: Score): Score | undefined => (score.every(isGiven) ? score : undefined)

/** The score from the first side on that has one. */
export const runningScore = (score: Score): Score | undefined => (score.some(isGiven) ? score : undefined)

/** A result that may come with its unit, such as "12.345秒". */
export const resultText = (result: Figure): string =>
  String(result ?? '')
    .replace(/[^\d.]/g, '')
    .replace(/(\.\d\d)\d+/, '$1') || '-'

const scoreFor = ({ qxScoreResultList }: ModelScores, { modelNo }: ScoreModel) =>
  qxScoreResultList?.find((result) => String(result.modelNo) === String(modelNo))?.singleScore

/** What the score models of a youth game make of the results of a side or a player. */
export function scoreSheet(models: ScoreModel[]) {
  const [tabaData = [], scoreName = []] = [1, 2].map((category) =>
    models.filter(({ modelCategory }) => Number(modelCategory) === category),
  )
  return {
    heads: models.length ? ['总得分', ...tabaData.map(({ modelName }) => modelName)] : [],

    /** Each under its head; without models, as they came. */
    figures: (scores: ModelScores): Figure[] =>
      (models.length
        ? [scores.totalScore, ...tabaData.map((model) => scoreFor(scores, model))]
        : (scores.qxScoreResultList ?? []).map(({ singleScore }) => singleScore)
      ).map((figure) => figure || 0),

    summary: (scores: ModelScores): string[] =>
      scoreName.flatMap((model) => {
        const value = scoreFor(scores, model)
        return value ? `${model.modelShortName}：${value} ${model.unit ?? ''}`.trim() : []
      }),
  }
}
