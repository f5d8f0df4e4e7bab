using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Art.Cast;

/// The meshes, texture and bones of a figure. Made once from its costume, and shared by all figures of the same look.
public sealed class FigureModel
{
    /// The costume's members that do not change the figure.
    private static readonly string[] Unseen =
    [
        nameof(Asset.Path),
        nameof(Costume.Id),
        nameof(Costume.Manner),
        nameof(Costume.Carries),
        nameof(Costume.HasBody),
        nameof(Costume.Skeleton),
    ];

    private FigureModel(Joints joints, Chain[] chains, PackedLevel[] levels, PackedPixels texels)
    {
        Chains = chains;
        var links = chains.SelectMany(chain => chain.Nodes.SkipLast(1)).ToArray();
        Levels = [.. levels.Select(level => level.Open(bone => (int)bone < Bones.Count ? joints[bone] : links[(int)bone - Bones.Count]))];
        var size = (int)MathF.Sqrt(texels.Length / 4);
        Texture = new(size, size, texels) { HasSmallerSizes = true };
    }

    /// The levels, the finest first.
    public IReadOnlyList<FigureLevel> Levels { get; }
    public Texture Texture { get; }

    /// Hair, coats and threads. Their links are bones that follow the standard ones.
    public IReadOnlyList<Chain> Chains { get; }

    /// Makes the model, which takes up to a second. With `keep`, also writes it there; only the same build of the game can read it again.
    public static FigureModel Make(Costume costume, MemoryStream? keep = null)
    {
        var wearer = costume.Dress();
        using var mesh = FigureMesh.Create([.. wearer.Pieces], costume.TextureSize);
        var chains = wearer.Chains.ToArray();
        var levels = FigureMaker.Levels(mesh, wearer.Chains, costume is not Creature).Select(level => level.Pack()).ToArray();
        var texels = new PackedPixels(mesh.Texture);
        if (keep is not null)
            FigureFile.Write(keep, chains, levels, texels);
        return new(costume.Skeleton.Joints, chains, levels, texels);
    }

    public static FigureModel Read(Costume costume, Stream stream)
    {
        var (chains, levels, texels) = FigureFile.Read(stream);
        return new(costume.Skeleton.Joints, chains, levels, texels);
    }

    /// A key that changes with everything in the costume, and with the code that makes figures.
    public static string MarkOf(Costume costume)
    {
        var text = new StringBuilder($"{typeof(FigureModel).Module.ModuleVersionId}");
        Tell(text, costume);
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())).AsSpan(0, 8));
    }

    /// Writes all visible properties of a value as text, with full precision, including the items of lists and the things in a hand.
    private static void Tell(StringBuilder text, object? value)
    {
        if (value is IEnumerable list and not string)
        {
            text.Append('[');
            foreach (var part in list)
                Tell(text.Append(' '), part);
            text.Append(']');
        }
        else if (value?.GetType() is { IsEnum: false } type && type.Assembly == typeof(FigureModel).Assembly)
        {
            text.Append(type.FullName).Append('{');
            foreach (var property in type.GetProperties(BindingFlags.Instance | BindingFlags.Public))
                if (!Unseen.Contains(property.Name))
                    Tell(text.Append(' ').Append(property.Name).Append('='), property.GetValue(value));
            text.Append('}');
        }
        else
            text.Append(CultureInfo.InvariantCulture, $"{value}");
    }
}
