namespace Korrin.Common.Metagame.Entities;

/// Gives the player what a reward holds.
public interface IContentModel
{
    bool HasUniqueContent(Game game, IUniqueContent uniqueContent);

    /// Those that were new.
    IReadOnlyList<IContent> ApplyContent(Game game, IEnumerable<IContent> contents);

    /// None when it changed nothing; a skill of luck comes back as the skill that it became.
    IContent? TryApplyContent(Game game, IContent content);
    IContent? ApplyContent(Game game, IContent content, ResourceTransactionData data);
}
