/*
 * Defines the deeds that can be reported, as immutable records that hold what was done and, where
 * it matters, by whom or where. Those with a DistrictId implement IDistrictGameMetric, so a
 * consumer can sort them by district without knowing each type. Records compare by value, but the
 * list in UseSkillInBattleMetric compares by reference.
 */
namespace Korrin.Common.Metagame.Services;

/// <summary>
/// The district may be null, so implementing IDistrictGameMetric does not promise one.
/// </summary>
public sealed record CompleteMissionMetric(MissionFamily MissionFamily, MissionType MissionType, DistrictId? DistrictId)
    : IDistrictGameMetric;

/// <summary>
/// Both the unit and the district may be null, so consumers check them before use.
/// </summary>
public sealed record KillEnemyMetric(UnitId? UnitId, DistrictId? DistrictId) : IDistrictGameMetric;

public sealed record OpenLootBoxMetric(LootBoxType LootBoxType, DistrictId? DistrictId) : IDistrictGameMetric;

public sealed record CharacterSkinProgressionRewardCollectedMetric(CharacterSkinId CharacterSkinId) : IGameMetric;

public sealed record CompleteArenaMetric(ArenaId ArenaId) : IGameMetric;

public sealed record CompleteCampMetric(CampSetId CampSetId, DistrictId? DistrictId) : IDistrictGameMetric;

public sealed record CompleteEventMissionMetric(EventMissionId EventMissionId) : IGameMetric;

public sealed record KillEnemyWithSkillsMetric(CharacterId CharacterId, SkillId SkillKey) : IGameMetric;

/// The passive skills are those that were on at the moment.
public sealed record UseSkillInBattleMetric(CharacterId CharacterId, SkillId SkillKey, IReadOnlyList<SkillId> PassiveSkills) : IGameMetric;

public sealed record DamageEnemyWithSkillMetric(CharacterId CharacterId, SkillId SkillKey, float Damage) : IGameMetric;
