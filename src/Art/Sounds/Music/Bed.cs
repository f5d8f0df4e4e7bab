using System.Globalization;

namespace Art.Sounds;

/// A loop of ambience without an audible start: sounds that last beyond the end continue at the start.
public sealed class Bed(string key, BedRecipe recipe, Vocabulary vocabulary, RecipeBook book)
{
    private readonly LayerSet _layers = new(key, recipe.Layers, vocabulary, isWide: true);

    public string Key => key;

    public Tape Bake()
    {
        var length = Rate.Samples(recipe.Seconds * 1000);
        var hum = _layers.Play(layer => new Take(Dice.For(key, layer)) { Loops = true }, length);
        var things = new Tape(2, length);
        var loudness = Loudness.Whole(hum);
        for (var i = 0; i < recipe.Things.Length; i++)
        {
            Scatter(recipe.Things[i].Split(' '), things, loudness, Dice.For(key, 100 + i));
        }

        var room = recipe.Room.Split(' ');
        book.Spaces[room[0]].Fill(things, Number(room[1]), round: true);
        hum.Mix(things, 0);
        hum.Scale(Decibel.ToGain(recipe.Level - Loudness.Whole(hum)));
        Limiter.Run(hum, round: true);
        return hum;
    }

    /// Distributes sounds: evenly enough that they don't pile up, and irregularly enough that no pattern is heard.
    private void Scatter(string[] words, Tape target, float loudness, Dice dice)
    {
        var count = int.Parse(words[0]);
        var name = words[1];
        var above = Number(words[2]);
        var dark = Number(words[3]);
        for (var i = 0; i < count; i++)
        {
            var (sound, level) = Play(name, i);
            foreach (var channel in sound.Channels)
            {
                new Filter(dark, 0.6f).Run(channel, Pass.Low);
            }

            var at = (int)((i + dice.Between(0.1f, 0.9f)) / count * target.Length);
            var gain = Decibel.ToGain(loudness + above - level + dice.Swing() * 2);
            target.Mix(sound, at, gain, dice.Swing() * 0.8f, round: true);
        }
    }

    private (Tape, float) Play(string name, int take)
    {
        if (book.Voices.TryGetValue(name, out var voice))
        {
            var speech = voice.Speak(voice.Line, take);
            return (speech, Loudness.Loudest(speech));
        }

        var effect = book.Effects.TryGetValue(name, out var found) ? found : throw new FormatException($"{key}: there is no '{name}'.");
        return (effect.Bake(take % effect.Takes), effect.Level);
    }

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
