/*
 * Keeps named on/off tags in the player's saved state; a tag that is switched off stays in the
 * dictionary, so it exists without being active.
 */
namespace Korrin.Common.Metagame.Services;

/// Tags of the player, which are sent with reports.
public interface IPlayerTagsService
{
    string[] GetAllActiveTags();
    bool IsTagActive(string key);
    bool IsTagExist(string key);
    void SetTagActive(string key, bool value);
}

public sealed class PlayerTagsService(IGameStateStorage gameStateStorage) : IPlayerTagsService
{
    private Dictionary<string, bool> Tags => gameStateStorage.Get().Player.Tags;

    public string[] GetAllActiveTags() => [.. Tags.Where(tag => tag.Value).Select(tag => tag.Key)];

    /// <summary>
    /// Throws KeyNotFoundException for a tag that was never set, so ask IsTagExist first when
    /// unsure.
    /// </summary>
    public bool IsTagActive(string key) => Tags[key];

    public bool IsTagExist(string key) => Tags.ContainsKey(key);

    public void SetTagActive(string key, bool value)
    {
        Tags[key] = value;
        gameStateStorage.Save();
    }
}
