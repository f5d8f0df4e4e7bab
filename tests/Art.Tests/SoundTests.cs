/*
 * Bakes the game's sound recipes into tapes and judges the result: whether each peak lies in the
 * audible range up to 1, whether a damaged file is replaced, and whether a theme comes out the
 * same twice. xUnit makes a new instance of the class for each test, so each gets its own virtual
 * engine, which Dispose ends.
 */
using Art.Kept;
using Art.Sounds;

namespace Art.Tests;

public sealed class SoundTests : IDisposable
{
    private readonly EngineHost _engine = new(
        new() { IsVirtual = true, Files = new FolderFiles(Path.Combine(AppContext.BaseDirectory, "assets")) }
    );

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void EveryRecipeIsHeardAndNoneHurts()
    {
        var book = new RecipeBook(Assets);
        var orders = book
            .Effects.Values.SelectMany(effect =>
                Enumerable.Range(0, effect.Takes).Select(take => (effect.Key, Bake: (Func<Tape>)(() => effect.Bake(take))))
            )
            .Concat(book.Beds.Values.Select(bed => (bed.Key, Bake: (Func<Tape>)bed.Bake)))
            .Concat(book.Voices.Values.Select(voice => (Key: voice.Name, Bake: (Func<Tape>)(() => voice.Speak(voice.Line)))));
        // The negated pattern also catches a peak that is NaN, which two plain comparisons for too
        // quiet and too loud would let through.
        var faulty = orders.AsParallel().Where(order => order.Bake().Peak is not (> 0.005f and <= 1)).Select(order => order.Key).Distinct();
        Assert.Empty(faulty);
    }

    /// After a power failure a file may have its length, but not its contents, or neither.
    [Theory]
    [InlineData(0)]
    [InlineData(1000)]
    public void ASoundWhoseFileIsDamagedIsMadeAgain(int zeros)
    {
        CacheFolder.BeginProgram();
        try
        {
            var bakery = new SoundBakery(Assets);
            var effect = bakery.Book.Effects.Values.MinBy(effect => effect.Weight)!;
            var name = SoundBakery.NameOf(effect, 0);
            Assert.Null(bakery.Bake(effect, 0));
            // A run that was broken off may have left files of older recipes.
            foreach (var file in Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "made", "sounds"), name + "-*"))
                File.WriteAllBytes(file, new byte[zeros]);
            Assert.Null(bakery.Bake(effect, 0));
            Assert.NotNull(bakery.Find(name));
        }
        finally
        {
            // CacheFolder is static, so the program is ended even when an assertion fails.
            CacheFolder.EndProgram();
        }
    }

    [Fact]
    public void AThemeIsTheSameEveryTime()
    {
        var book = new RecipeBook(Assets);
        var theme = book.Themes["Battle"];
        var one = Play();
        var other = Play();
        // Two silent tapes would be equal as well, so loudness is checked before the samples are
        // compared.
        Assert.True(one.Peak > 0.05f);
        Assert.Equal(one.Channels[0], other.Channels[0]);

        // A new Band for each call keeps the state of the first playing out of the second.
        Tape Play() => Tape.Together(new Band(book.Instruments, book.Spaces).Play(theme));
    }
}
