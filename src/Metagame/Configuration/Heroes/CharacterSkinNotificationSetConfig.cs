/*
 * Keeps one list of notifications for each of three situations. The public methods differ just in
 * the list that they hand to the shared Find.
 */
namespace Korrin.Common.Metagame.Configuration;

/// The notifications about the progress towards an outfit.
public sealed class CharacterSkinNotificationSetConfig : Asset
{
    /// <summary>
    /// The three lists are independent: an outfit that stands here needs entries of its own in the
    /// others to be announced there.
    /// </summary>
    public List<CharacterSkinNotificationConfig> ProgressNotificationConfig { get; set; } = [];
    public List<CharacterSkinNotificationConfig> CompleteAndNotCollectNotificationConfig { get; set; } = [];
    public List<CharacterSkinNotificationConfig> CompleteNotificationConfig { get; set; } = [];

    public INotificationViewInfo? FindProgressNotificationViewInfo(CharacterSkinId characterSkinId) =>
        Find(ProgressNotificationConfig, characterSkinId);

    public INotificationViewInfo? FindCompleteAndNotCollectNotificationViewInfo(CharacterSkinId characterSkinId) =>
        Find(CompleteAndNotCollectNotificationConfig, characterSkinId);

    public INotificationViewInfo? FindCompleteNotificationViewInfo(CharacterSkinId characterSkinId) =>
        Find(CompleteNotificationConfig, characterSkinId);

    /// <summary>
    /// The first entry for the outfit wins, and a later one in the same list is not reached. A
    /// missing entry gives null instead of an error.
    /// </summary>
    private static INotificationViewInfo? Find(List<CharacterSkinNotificationConfig> notifications, CharacterSkinId characterSkinId) =>
        notifications.Find(notification => notification.SkinId == characterSkinId)?.NotificationConfig;
}

public sealed class CharacterSkinNotificationConfig
{
    public CharacterSkinId SkinId { get; set; } = null!;
    /// <summary>
    /// Has to come from the configuration. If it stays null, Find returns the same as for an outfit
    /// without an entry.
    /// </summary>
    public AbstractNotificationConfig NotificationConfig { get; set; } = null!;
}
