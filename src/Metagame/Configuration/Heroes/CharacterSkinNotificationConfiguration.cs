/*
 * Finds the notification about an outfit for three situations: progress, completion with the
 * outfit not yet collected, and completion. The search itself is done by
 * CharacterSkinNotificationSetConfig; this class puts it behind an interface.
 */
namespace Korrin.Common.Metagame.Configuration;

public interface ICharacterSkinNotificationConfiguration
{
    INotificationViewInfo? FindProgressNotificationViewInfo(CharacterSkinId characterSkinId);
    INotificationViewInfo? FindCompleteAndNotCollectNotificationViewInfo(CharacterSkinId characterSkinId);
    INotificationViewInfo? FindCompleteNotificationViewInfo(CharacterSkinId characterSkinId);
}

public sealed class CharacterSkinNotificationConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        ICharacterSkinNotificationConfiguration
{
    private CharacterSkinNotificationSetConfig Set => Config.CharacterSkinNotificationSet;

    /// <summary>
    /// Null means that the outfit has no entry for this situation, so the caller must be ready to
    /// show nothing. The same holds for the two methods below.
    /// </summary>
    public INotificationViewInfo? FindProgressNotificationViewInfo(CharacterSkinId characterSkinId) =>
        Set.FindProgressNotificationViewInfo(characterSkinId);

    public INotificationViewInfo? FindCompleteAndNotCollectNotificationViewInfo(CharacterSkinId characterSkinId) =>
        Set.FindCompleteAndNotCollectNotificationViewInfo(characterSkinId);

    public INotificationViewInfo? FindCompleteNotificationViewInfo(CharacterSkinId characterSkinId) =>
        Set.FindCompleteNotificationViewInfo(characterSkinId);
}
