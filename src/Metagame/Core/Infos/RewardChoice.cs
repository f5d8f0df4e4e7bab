namespace Korrin.Common.Metagame.Core;

/// The alternate reward where there is one and it is wanted, else the main one.
internal static class RewardChoice
{
    public static LocalizationId? Label(LocalizationId? main, LocalizationId? alternate, bool useAlternate) =>
        useAlternate && alternate != null ? alternate : main;

    public static ContentItem Content(ContentItem main, ContentItem? alternate, bool useAlternate) =>
        useAlternate && alternate?.Content is not null ? alternate : main;
}
