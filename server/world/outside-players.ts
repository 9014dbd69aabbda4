/*
 * Answers for an outside player service from this server's own data. Lookup and search both
 * rebuild one world ranking from the current competition points, with invented foreigners placed
 * among our athletes, so nothing is stored and places shift when points do. Event lists bypass
 * that ranking and turn an athlete's competition performances into the service's fields.
 */
import type { OutsideEvent, OutsideFindings, OutsidePlayer, OutsideSearch } from '@/records/rankings'
import { fits, mentions } from '../core/filters'
import { nthOf } from '../core/lists'
import type { Athlete } from './athletes'
import { competitions } from './games'
import { findParam } from './params'
import { pointKinds, pointsTable } from './points'
import { performancesOf } from './standings'

/** So many players of other countries stand before each of ours in the world ranking. */
const ABROAD = 3

const countries = ['USA', 'SRB', 'LTU', 'FRA', 'JPN', 'ESP', 'POL']
const familyNames = ['MILLER', 'PETROVIC', 'KAZLAUSKAS', 'MOREAU', 'TANAKA', 'GARCIA', 'NOWAK', 'SILVA', 'JANSEN']
const givenNames = {
  Male: ['James', 'Marko', 'Lukas', 'Hugo', 'Ren'],
  Female: ['Emma', 'Jelena', 'Ruta', 'Camille', 'Yui'],
}

/** Someone of another country, the same for the same place in the world. */
function stranger(place: number, points: number): OutsidePlayer {
  // A group starts one past a multiple of four, so its three strangers are male, female, male.
  const sex = place % 2 ? 'Male' : 'Female'
  return {
    PlayerId: `W${place}`,
    PlayerFirstName: nthOf(givenNames[sex], place),
    PlayerLastName: nthOf(familyNames, place),
    PlayerNationalityIoc: nthOf(countries, place),
    PlayerGender: sex,
    PlayerRankingPoints: points,
  }
}

/** One of ours. The `PlayerId` is the `userId`. */
function compatriot(athlete: Athlete, points: number, nationalPlace: number): OutsidePlayer {
  // The first word is the family name: "LIN YINUO" gives LIN and YINUO. A single word leaves the
  // given name empty.
  const [family, ...given] = athlete.nameSpell.split(' ')
  // An empty height or weight turns into 0 and then null, so an unknown measure is not sent as
  // zero.
  return {
    PlayerId: athlete.userId,
    PlayerProfileImage: athlete.idPhotoUrl || null,
    PlayerFirstName: given.join(' '),
    PlayerLastName: family,
    PlayerNationalityIoc: 'CHN',
    PlayerHomeCity: athlete.cityName,
    PlayerGender: athlete.sex === '1' ? 'Male' : 'Female',
    PlayerDateOfBirth: `${athlete.birthday}T00:00:00`,
    PlayerHeight: Number(athlete.height) || null,
    PlayerWeight: Number(athlete.weight) || null,
    PlayerRankingPoints: points,
    PlayerNationalRankCombined: nationalPlace,
  }
}

/** All whom the outside player service knows, the best first. */
function worldRanking(): OutsidePlayer[] {
  // Strangers share the points of the athlete they precede, which keeps the list in descending
  // order. At index 1, `before` is 4: W5, W6 and W7 come first and ours is eighth, so a stranger's
  // id matches its world place.
  const players = pointsTable(pointKinds.competitions).flatMap(({ athlete, points }, at) => {
    const before = at * (ABROAD + 1)
    const strangers = Array.from({ length: ABROAD }, (_, n) => stranger(before + n + 1, points))
    return [...strangers, compatriot(athlete, points, at + 1)]
  })
  // Counting by sex needs the list best first: W1 is the first man, W2 the first woman, W3 the
  // second man.
  const places = { Male: 0, Female: 0 }
  return players.map((player, at) => ({
    ...player,
    PlayerWorldRankCombined: at + 1,
    PlayerWorldRankGenderSpecific: ++places[player.PlayerGender === 'Male' ? 'Male' : 'Female'],
  }))
}

export const outsidePlayer = (id: string) => worldRanking().find(({ PlayerId }) => PlayerId === id)

/** Pages count from 1. */
export function searchOutsidePlayers(wish: OutsideSearch, size: number, page: number): OutsideFindings {
  const found = worldRanking().filter(
    ({ PlayerFirstName, PlayerLastName, PlayerNationalityIoc, PlayerGender }) =>
      mentions(wish.SearchPhrase, `${PlayerFirstName} ${PlayerLastName}`) &&
      fits(wish.NationalityIoc, PlayerNationalityIoc ?? '') &&
      fits(wish.Gender, PlayerGender ?? ''),
  )
  // Page 2 of size 10 is slice(10, 20). `Total` counts the matches on all pages, and a page past
  // the end is empty.
  return { Results: found.slice((page - 1) * size, page * size), Total: found.length }
}

/**
 * A performance without an award keeps its event but has null for standing, points and expiry.
 * Level 3 looks up "goods_level_3", whose value3 "103" becomes the number 103.
 */
export const outsideEvents = (userId: string): OutsideEvent[] =>
  performancesOf(userId, competitions).map(({ team: { event, group, teamName }, award }) => ({
    EventName: event.goodsName,
    EventStartDate: event.useStartTime.replace(' ', 'T'),
    CategoryName: group.attrName,
    CategoryLevel: Number(findParam(`goods_level_${event.goodsLevel}`)?.value3),
    FinalStanding: award?.rank ?? null,
    TeamName: teamName,
    RankingPoints: award?.points ?? null,
    RankingPointsExpiryDate: award?.expiringDate.replace(' ', 'T') ?? null,
  }))
