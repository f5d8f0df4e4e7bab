/*
 * Looks up the analytics numbers of a character in a configuration that is read once, at
 * construction. The three lookups differ only in the condition they pass to TryFind, which returns
 * the first entry that fits. Exclusion is a separate question that the lookups do not ask, so a
 * caller that cares must call IsExcluded itself.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// The analytics numbers of skills, movements and other actions of a hero.
public interface ISkillAnalyticsProvider
{
    bool TryGetAnalyticsId(CharacterId characterId, string skillId, out int analyticsId);
    bool TryGetAnalyticsId<T>(CharacterId characterId, T movementState, out int analyticsId)
        where T : IMovementState;
    bool IsExcluded(CharacterId characterId, string skillModelId);
    bool TryGetCustomEventAnalyticsId(CharacterId characterId, CustomAnalyticsSkillEventType customEvent, out int analyticsId);
}

public sealed class SkillAnalyticsProvider(IConfigProviderService configProviderService) : ISkillAnalyticsProvider
{
    private readonly SkillAnalyticsSetConfig? _analyticsSkillSetConfig = configProviderService.Get<SkillAnalyticsSetConfig>();

    public bool TryGetAnalyticsId(CharacterId characterId, string skillId, out int analyticsId) =>
        TryFind(characterId, pair => pair.IsFor(skillId), out analyticsId);

    /// <summary>
    /// Compares the class name of the state object at run time, not that of T. Renaming a state
    /// class therefore breaks the match until the configuration is renamed too.
    /// </summary>
    public bool TryGetAnalyticsId<T>(CharacterId characterId, T movementState, out int analyticsId)
        where T : IMovementState =>
        TryFind(
            characterId,
            pair => pair.EventType == SkillAnalyticsKeyPairType.MovementStateType && pair.MovementStateType == movementState.GetType().Name,
            out analyticsId
        );

    public bool TryGetCustomEventAnalyticsId(CharacterId characterId, CustomAnalyticsSkillEventType customEvent, out int analyticsId) =>
        TryFind(
            characterId,
            pair => pair.EventType == SkillAnalyticsKeyPairType.CustomEvent && pair.CustomAnalyticsSkillEventType == customEvent,
            out analyticsId
        );

    /// <summary>
    /// Comparing with true turns a missing configuration or character into false, so nothing is
    /// excluded then.
    /// </summary>
    public bool IsExcluded(CharacterId characterId, string skillModelId) =>
        _analyticsSkillSetConfig?.Find(characterId)?.ExcludedSkillsByModelId.Contains(skillModelId) == true;

    private bool TryFind(CharacterId characterId, Func<SkillAnalyticsKeyPair, bool> fits, out int analyticsId)
    {
        var found = _analyticsSkillSetConfig?.Find(characterId)?.AnalyticsSkills.FirstOrDefault(fits);
        // The number is 0 when nothing was found, so callers must go by the returned bool and not
        // by the number.
        analyticsId = found?.AnalyticsId ?? 0;
        return found is not null;
    }
}
