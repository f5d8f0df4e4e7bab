using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Art.Kept;

namespace Art.Sounds;

/// Sounds that are stored for the next start. They are made again after a change of their recipes or of the code that makes them.
internal sealed class SoundFiles(AssetStore assets)
{
    /// Bytes. Shorter files are read completely.
    private const int Long = 1 << 18;

    /// Files of other versions are deleted soon, because all together they are large.
    private readonly CacheFolder _folder = new("sounds", days: 1);
    private readonly Lazy<string> _mark = new(() =>
    {
        var text = new StringBuilder($"{typeof(Tape).Module.ModuleVersionId}");
        foreach (var path in assets.List("Sounds"))
            text.Append(assets.ReadText(path + ".json"));
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())).AsSpan(0, 8));
    });

    /// Whether a sound is stored. After a power failure its file may be there without its contents.
    public bool Has(string name)
    {
        if (_folder.Find(FileOf(name)) is not { } path)
            return false;
        try
        {
            using var file = File.OpenHandle(path);
            Span<byte> head = stackalloc byte[sizeof(short)];
            return RandomAccess.Read(file, head, 0) == head.Length && BitConverter.ToInt16(head) > 0;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// Finds a sound; null if it is not stored or can't be read. Only a small part of a long one is in memory at a time.
    public Sound? Find(string name)
    {
        if (_folder.Find(FileOf(name)) is not { } file)
            return null;
        try
        {
            var samples =
                new FileInfo(file).Length < Long
                    ? MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file)).ToArray()
                    : new MappedSamples(file).Memory;
            var channels = samples.IsEmpty ? 0 : samples.Span[0];
            return channels < 1 || samples.Length <= channels ? null : new(Rate.PerSecond, samples[1..], channels);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public void Keep(string name, Sound sound) =>
        _folder.Keep(FileOf(name), MemoryMarshal.AsBytes(sound.Samples.Span), head: BitConverter.GetBytes((short)sound.Channels));

    private string FileOf(string name) => $"{name}-{_mark.Value}";
}
