/*
 * Applies content to the current game through the content model, saves the state, and then fires
 * `ContentObtainedSignal` for what was applied. The save comes before the signal, so whoever
 * reacts to the signal finds the gain already saved. The overloads differ in batching: the
 * enumerable one goes item by item through the single-item one, while the list one saves once for
 * the whole list.
 */
namespace Korrin.Common.Metagame.Services;

/// The one way in which rewards reach the saved game.
public interface IContentService
{
    void ApplyContent(IEnumerable<IContent> contents, ResourceTransactionData data);
    void ApplyContent(IContent content, ResourceTransactionData data);
    IReadOnlyList<IContent> ApplyContent(IReadOnlyList<IContent> content);
    IContent? TryApplyContent(IContent content);
    bool HasUniqueContent(IUniqueContent content);

    /// Whether the content is of no use to the player: unique content that they own, or trust of a hero who has joined.
    bool IsOwned(IContent content) =>
        content switch
        {
            IUniqueContent unique => HasUniqueContent(unique),
            ResourceContent { Resource: CharacterParts trust } => HasUniqueContent(new CharacterContent(trust.CharacterId, 1)),
            _ => false,
        };
}

public sealed class ContentService(IGameStateStorage gameStateStorage, IContentModel contentModel, ISignalObserver signalObserver)
    : IContentService
{
    /// <summary>
    /// Wraps the current state anew at each use, so this service holds no state of its own between
    /// calls.
    /// </summary>
    private Game Game => new(gameStateStorage.Get());

    public void ApplyContent(IEnumerable<IContent> contents, ResourceTransactionData data)
    {
        AssertUtils.NotNull(contents, nameof(contents));
        // Each item is saved and signalled before the next is applied: if the third of five
        // throws, the first two stay given.
        foreach (var content in contents)
            ApplyContent(content, data);
    }

    public void ApplyContent(IContent content, ResourceTransactionData data)
    {
        AssertUtils.NotNull(content, nameof(content));
        SaveAndTell(contentModel.ApplyContent(Game, content, data));
    }

    public IReadOnlyList<IContent> ApplyContent(IReadOnlyList<IContent> content)
    {
        var applied = contentModel.ApplyContent(Game, content);
        gameStateStorage.Save();
        foreach (var one in applied)
            signalObserver.Fire(new ContentObtainedSignal(one));
        return applied;
    }

    public IContent? TryApplyContent(IContent content)
    {
        var applied = contentModel.TryApplyContent(Game, content);
        SaveAndTell(applied);
        return applied;
    }

    public bool HasUniqueContent(IUniqueContent content) => contentModel.HasUniqueContent(Game, content);

    /// <summary>
    /// Saves even when nothing was applied; null only holds back the signal.
    /// </summary>
    private void SaveAndTell(IContent? applied)
    {
        gameStateStorage.Save();
        if (applied is not null)
            signalObserver.Fire(new ContentObtainedSignal(applied));
    }
}
