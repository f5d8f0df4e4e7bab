using Newtonsoft.Json;

namespace Korrin.Common.Metagame.Core;

/// A grant as reward screens show it.
public sealed class ContentItem : ICloneable<ContentItem>
{
    [JsonConstructor]
    private ContentItem() { }

    public ContentItem(IContent content, Rarity rarity, bool hideByDefault)
    {
        AssertUtils.NotNull(content, nameof(content));
        Content = content;
        Rarity = rarity;
        IsHide = hideByDefault;
    }

    /// The content itself. It is null only in an item that an altered document has emptied.
    public IContent Content { get; private set; } = null!;
    public Rarity Rarity { get; private set; }

    /// Whether the item is covered until the player turns it over.
    public bool IsHide { get; set; }

    public ContentItem Clone() => new(Content.Clone(), Rarity, IsHide);
}
