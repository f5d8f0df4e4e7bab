/*
 * Stores finished paintings as compressed files, one for each pair of costume and sitting, and
 * reads them back. Find gives null for a painting that is missing or unreadable, so that the
 * caller paints it.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Art.Cast;
using Art.Kept;

namespace Korrin.Visuals;

/// Paintings that earlier starts have kept on disk.
internal static class KeptPaintings
{
    private static readonly CacheFolder Folder = new("paintings");

    public static PackedPixels? Find(Costume costume, Sitting sitting)
    {
        if (Folder.Find(FileOf(costume, sitting)) is not { } file)
            return null;
        try
        {
            using var stream = new DeflateStream(File.OpenRead(file), CompressionMode.Decompress);
            var pixels = new byte[sitting.Size * sitting.Size * 4];
            // Throws an IOException if the file holds too few bytes, so a file cut short also
            // counts as not found. A Size of 64 needs 16384 bytes.
            stream.ReadExactly(pixels);
            return new(pixels);
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public static void Keep(Costume costume, Sitting sitting, byte[] pixels)
    {
        var small = new MemoryStream();
        // The inner block ends before the length is read, because closing the stream writes out
        // the last compressed bytes.
        using (var stream = new DeflateStream(small, CompressionLevel.Fastest, leaveOpen: true))
            stream.Write(pixels);
        Folder.Keep(FileOf(costume, sitting), small.GetBuffer().AsSpan(0, (int)small.Length));
    }

    /// The file's name changes with the figure, the moment, and the code that makes and paints figures.
    private static string FileOf(Costume costume, Sitting sitting) =>
        $"{FigureModel.MarkOf(costume)}-{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{sitting}")).AsSpan(0, 8))}";
}
