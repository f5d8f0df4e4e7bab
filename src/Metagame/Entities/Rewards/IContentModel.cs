namespace Korrin.Common.Metagame.Entities;

/// Gives the player what a reward holds.
public interface IContentModel
{
    bool HasUniqueContent(Game game, IUniqueContent uniqueContent);

    /// Grants contents, and returns those that were new.
    IReadOnlyList<IContent> ApplyContent(Game game, IEnumerable<IContent> contents);

    /// Grants a content and returns it. Returns null for what the player owned already, and for an outfit that was earned by deeds. A random
    /// skill is returned as the skill that was chosen.
    IContent? TryApplyContent(Game game, IContent content);
    IContent? ApplyContent(Game game, IContent content, ResourceTransactionData data);
}
