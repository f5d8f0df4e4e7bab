using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Art.Sounds;
using Korrin.Visuals;

namespace Korrin.World;

/// Sounds that are kept for the next start. They are made anew when a recipe has changed, or the code that follows it.
internal sealed class SoundFiles(AssetStore assets)
{
    /// Days that sounds of another version stay: all together they are large.
    private const int Patience = 1;

    private readonly string? _folder = CacheFolder.Find("sounds");
    private int _isTidied;
    private readonly Lazy<string> _mark = new(() =>
    {
        var text = new StringBuilder($"{typeof(Tape).Module.ModuleVersionId}");
        foreach (var path in assets.List("Sounds")) text.Append(assets.ReadText(path + ".json"));
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())).AsSpan(0, 8));
    });

    public bool Has(string name) => _folder is not null && File.Exists(FileOf(name));

    /// None when it was never kept, or can't be read.
    public Sound? Find(string name) => Open(name, path => MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(path)).ToArray());

    /// The same for a long one, of which only a little is needed at a time.
    public Sound? FindLong(string name) => Open(name, path => new MappedSamples(path).Memory);

    public void Keep(string name, Sound sound)
    {
        if (_folder is null) return;
        CacheFolder.Keep(FileOf(name), MemoryMarshal.AsBytes(sound.Samples.Span), head: BitConverter.GetBytes((short)sound.Channels));
        if (Interlocked.Exchange(ref _isTidied, 1) == 0) Tidy(_folder);
    }

    private void Tidy(string folder)
    {
        try
        {
            foreach (var file in Directory.EnumerateFiles(folder))
                if (!file.EndsWith(_mark.Value, StringComparison.Ordinal) && File.GetLastWriteTimeUtc(file) < DateTime.UtcNow.AddDays(-Patience)) File.Delete(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Somebody still plays it, or has no right to it: next time.
        }
    }

    private Sound? Open(string name, Func<string, ReadOnlyMemory<short>> read)
    {
        if (!Has(name)) return null;
        try
        {
            var samples = read(FileOf(name));
            return samples.Length < 2 ? null : new(Rate.PerSecond, samples[1..], samples.Span[0]);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    private string FileOf(string name) => Path.Combine(_folder!, $"{name}-{_mark.Value}");
}
