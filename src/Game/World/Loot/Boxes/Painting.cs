using Art.Paintings;

namespace Korrin.World;

/// A drawn picture on a wall.
public sealed class Painting : Asset
{
    public const int Width = 384;
    public const int Height = 240;
    private const float PixelsPerMetre = 96;

    private Sprite? _sprite;

    public Color Paper { get; init; } = new(0.95f, 0.9f, 0.78f);

    /// Whether the picture repeats beyond its edges, like paper that lies over other pictures.
    public bool Repeats { get; init; }

    /// The layers in the order of drawing.
    public IReadOnlyList<CrayonLayer> Layers { get; init; } = [];

    /// The picture. It is painted in the background when it is first used, and is empty until then.
    public Sprite Sprite => _sprite ??= Begin();

    private Sprite Begin()
    {
        var texture = new Texture(Width, Height) { HasSmallerSizes = true, Repeats = Repeats };
        if (GamePictures.AreSeen)
            Paint(texture).Forget();
        return new()
        {
            Texture = texture,
            Area = new(Vector2.Zero, new(Width, Height)),
            PixelsPerUnit = PixelsPerMetre,
        };
    }

    private async Task Paint(Texture texture) =>
        texture.Write(await Task.Run(() => new PackedPixels(Crayon.Paint(Width, Height, Paper, Layers))));
}
