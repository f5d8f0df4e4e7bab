namespace Korrin.Common.Metagame.Entities;

/// Gives the player what a reward holds.
public interface IContentModel
{
    bool HasUniqueContent(Game game, IUniqueContent uniqueContent);

    /// Grants contents, and answers those that were new.
    IReadOnlyList<IContent> ApplyContent(Game game, IEnumerable<IContent> contents);

    /// Grants a content, and answers it; none when it changed nothing. A skill of luck comes back as the skill that it became.
    IContent? TryApplyContent(Game game, IContent content);
    IContent? ApplyContent(Game game, IContent content, ResourceTransactionData data);
}
