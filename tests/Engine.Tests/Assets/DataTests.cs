/*
 * Sends an object with the engine's value types through Newtonsoft.Json and back, with the
 * converters that DocumentJson adds to the caller's settings. The written text is checked as well
 * as the loaded values, because saves depend on its form.
 */
using Newtonsoft.Json;
using R3;

namespace Engine.Tests.Assets;

public class DataTests
{
    [Fact]
    public void Saves_hold_the_engines_values_and_keep_their_own_rules()
    {
        var settings = new JsonSerializerSettings();
        DocumentJson.AddTo(settings);
        var saved = new Saved
        {
            At = new(1, 2.5f, -3),
            Turn = Quaternion.Angles(10, 20, 30),
            Tint = Color.Hex("#FFB347"),
            Glow = new(3, 0.1f, 0),
            Range = new(1, 2),
            Fading = new(new CurveKey(0, 1, 0, float.PositiveInfinity), new CurveKey(2, 0, 1, 1)),
            On = Layer.Named("Enemy"),
            Sees = Layers.Of("Enemy", "Player"),
            None = null,
        };
        saved.Coins.Value = 7;
        saved.Names.Add("Otti");

        var text = JsonConvert.SerializeObject(saved, settings);
        Assert.Contains("\"At\":[1.0,2.5,-3.0]", text);
        Assert.Contains("\"Tint\":\"#FFB347\"", text);
        // Reactive values are written as their bare content, without a wrapping object.
        Assert.Contains("\"Coins\":7,\"Names\":[\"Otti\"]", text);

        var loaded = JsonConvert.DeserializeObject<Saved>(text, settings)!;
        Assert.Equal(
            (saved.At, saved.Turn, saved.Tint, saved.Glow, saved.Range, saved.On, saved.Sees, saved.None),
            (loaded.At, loaded.Turn, loaded.Tint, loaded.Glow, loaded.Range, loaded.On, loaded.Sees, loaded.None)
        );
        // The first key has an infinite slope, for which JSON has no number, so this also shows
        // that it survives the way through the text.
        Assert.Equal(saved.Fading.Keys, loaded.Fading.Keys);
        Assert.Equal((7, "Otti"), (loaded.Coins.Value, loaded.Names[0]));
        // A wrong value ends in the exception of the JSON library, which code that loads saves can
        // expect, and not in an AssetException.
        Assert.Throws<JsonSerializationException>(() => JsonConvert.DeserializeObject<Saved>("""{ "At": "here" }""", settings));
    }

    private sealed class Saved
    {
        public Vector3 At { get; set; }
        public Quaternion Turn { get; set; }
        public Color Tint { get; set; }
        public Color Glow { get; set; }
        public Interval Range { get; set; }
        public Curve Fading { get; set; } = new();
        public Layer On { get; set; }
        public Layers Sees { get; set; }
        public Vector2? None { get; set; }
        public ReactiveProperty<int> Coins { get; set; } = new();
        public ReactiveList<string> Names { get; set; } = new();
    }
}
