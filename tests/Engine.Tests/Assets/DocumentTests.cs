/*
 * Checks how an AssetStore turns JSON documents into assets: the values it fills in, the faults it
 * reports, and how assets are found, shared and made by code. Store wraps pairs of path and text
 * as files, and the store reads them when a test loads, finds or lists something. Two rules run
 * through the tests: one path gives one object, however it is reached, and a document that fails
 * leaves nothing half-made behind.
 */
namespace Engine.Tests.Assets;

public class DocumentTests
{
    [Fact]
    public void A_document_fills_what_it_names_and_leaves_the_rest()
    {
        var potion = Store(
                (
                    "potions/rush",
                    """
                    {
                      // Sells well.
                      "$type": "Potion", "title": "Rush", "strength": 2, "taste": "sour", "color": "#FF8000", "offset": [0, 1.5, 0], "range": [2, 5],
                      "fading": [[0, 1], [2, 0]], "hits": ["Player", "Enemy"], "time": 90, "key": "rush-1", "stronger": "potions/storm",
                      "effects": [{ "$type": "HealEffect", "amount": 5 }, { "$type": "SpeedEffect", "factor": 1.5 }],
                      "recipe": { "Sweet": 1, "Bitter": 3 }, "ranks": { "3": "Third" }, "flask": { "capsule": [0.5, 2] }
                    }
                    """
                ),
                ("potions/storm", """{ "title": "Storm", "stronger": "potions/rush" }""")
            )
            .Load<Potion>("potions/rush");

        // The document names no price, so the 10 is the default of the class.
        Assert.Equal(
            ("potions/rush", "Rush", 10, 2f, Taste.Sour),
            (potion.Path, potion.Title, potion.Price, potion.Strength, potion.Taste)
        );
        Assert.Equal((Color.Hex("#FF8000"), new Vector3(0, 1.5f, 0), new Interval(2, 5)), (potion.Color, potion.Offset, potion.Range));
        // The curve falls from 1 at time 0 to 0 at time 2, so halfway it is 0.5.
        Assert.Equal(0.5f, potion.Fading.At(1), 4);
        Assert.Equal(Layers.Of("Player", "Enemy"), potion.Hits);
        Assert.Equal((TimeSpan.FromSeconds(90), new PotionId("rush-1")), (potion.Time, potion.Key));
        Assert.Equal([new HealEffect(5), new SpeedEffect { Factor = 1.5f }], potion.Effects);
        Assert.Equal((3, "Third", Shape.Capsule(0.5f, 2)), (potion.Recipe[Taste.Bitter], potion.Ranks[3], potion.Flask));
        // The two potions name each other. The store must hand out the one still being filled, or
        // loading would never end.
        Assert.Same(potion, potion.Stronger!.Stronger);
    }

    /// <summary>
    /// Each case gives a text, the place the fault must name and a part of its reason. The place is
    /// the path of properties with the line; it is the line alone where the text as a whole is at
    /// fault, as with broken JSON or a missing title.
    /// </summary>
    [Theory]
    [InlineData("""{ "title": "A", }}""", "line 1", "")]
    [InlineData("""{ "price": 3 }""", "line 1", "'title' is missing")]
    [InlineData("""{ "title": "A", "prise": 3 }""", "prise (line 1)", "There is no 'prise' here. There are: color")]
    [InlineData("{ \"title\": \"A\",\n \"price\": 1.5 }", "price (line 2)", "1.5 is no whole number")]
    [InlineData("""{ "title": null }""", "title (line 1)", "null is not allowed")]
    [InlineData("""{ "title": "A", "taste": "Salty" }""", "taste (line 1)", "There are: Sweet, Sour, Bitter")]
    [InlineData("""{ "title": "A", "recipe": { "Salty": 1 } }""", "recipe.Salty (line 1)", "is no Taste. There are: Sweet")]
    [InlineData("""{ "title": "A", "flask": { "capsule": 1 } }""", "flask.capsule (line 1)", "Expected [radius, height]")]
    [InlineData("""{ "title": "A", "color": "red" }""", "color (line 1)", "#RRGGBB")]
    [InlineData("""{ "title": "A", "stronger": "potions/none" }""", "stronger (line 1)", "There is no Potion 'potions/none'")]
    [InlineData(
        """{ "title": "A", "effects": [{ "$type": "HealEfect" }] }""",
        "effects[0].$type (line 1)",
        "There is no class 'HealEfect'"
    )]
    [InlineData("""{ "title": "A", "effects": [{ "$type": "Potion" }] }""", "effects[0].$type (line 1)", "'Potion' is no Effect")]
    [InlineData("""{ "title": "A", "effects": [{ "amount": 1 }] }""", "effects[0] (line 1)", "HealEffect, SpeedEffect")]
    [InlineData("""{ "title": "A", "effects": [{ "$type": "HealEffect" }] }""", "effects[0] (line 1)", "'amount' is missing")]
    public void A_fault_names_file_place_and_reason(string text, string place, string reason)
    {
        var store = Store(("potions/a", text));
        var fault = Assert.Throws<AssetException>(() => store.Load<Potion>("potions/a"));
        Assert.Equal(("potions/a", place), (fault.Path, fault.Place));
        Assert.Contains(reason, fault.Reason);
        // A second try fails as well: the first has left no half-filled potion that would now be
        // handed out.
        Assert.Throws<AssetException>(() => store.Load<Potion>("potions/a"));
    }

    [Fact]
    public void Documents_are_found_by_path_kind_and_id()
    {
        var store = Store(
            ("b", """{ "$type": "Potion", "title": "B" }"""),
            ("a", """{ "title": "A", "$type": "Potion" }"""),
            ("gate", """{ "id": "main-gate", "components": [{ "$type": "Door" }] }"""),
            ("table", """{ "words": [] }""")
        );

        // Sorted by path, not in the order given, and "$type" need not come first in its document.
        Assert.Equal(["A", "B"], store.All<Potion>().Select(potion => potion.Title));
        Assert.Same(store.Load<Potion>("a"), store.All<Potion>()[0]);
        Assert.Same(store.Load<SceneObject>("gate"), store.All<SceneObject>().Single());
        // Find takes the id written in the document; its path is "gate". It answers null for what
        // is missing, where Load throws.
        Assert.Same(store.Load<SceneObject>("gate"), store.Find<SceneObject>("main-gate"));
        Assert.Null(store.Find<Potion>("c"));
        Assert.Contains("It is a SceneObject", Assert.Throws<AssetException>(() => store.Load<Potion>("gate")).Message);
        // "table" says nothing of its kind and was never loaded, which is no fault.
        Assert.Empty(store.FindFaults());
    }

    /// <summary>
    /// Reading ahead may only save time. Stores on the same files must give the same objects and
    /// the same faults as without it.
    /// </summary>
    [Fact]
    public void What_was_read_ahead_is_the_same_and_its_faults_are_told()
    {
        var files = new TextFiles(
            ("a", """{ "$type": "Potion", "title": "A", "effects": [{ "$type": "HealEffect", "amount": 5 }], "stronger": "b" }"""),
            ("b", """{ "$type": "Potion", "title": "B", "ranks": { "3": "Third" } }"""),
            ("broken", """{ "$type": "Potion", "id": "half", "title": """),
            ("odd", """{ "$type": { "title": [1] }, "effects": { "$type": 5 } }"""),
            ("gate", """{ "id": "main-gate", "components": [{ "$type": "Door" }] }""")
        );
        AssetStore.ReadAhead(files);

        // Two stores in turn, since the first must not use up or change what was read ahead.
        for (var engine = 0; engine < 2; engine++)
        {
            var store = new AssetStore(files);
            Assert.Equal([new HealEffect(5)], store.Load<Potion>("a").Effects);
            Assert.Same(store.Load<Potion>("b"), store.Load<Potion>("a").Stronger);
            Assert.Same(store.Load<SceneObject>("gate"), store.Find<SceneObject>("main-gate"));
            // The text breaks off after its id. The id is known all the same, so asking for "half"
            // leads to the fault in "broken".
            Assert.Equal("broken", Assert.Throws<AssetException>(() => store.Load<Potion>("half")).Path);
            Assert.Throws<AssetException>(() => store.Load<Potion>("odd"));
        }
    }

    /// <summary>
    /// The document "Layers" sets the names that exist, so a wrong one is reported and not silently
    /// left out of the mask.
    /// </summary>
    [Fact]
    public void A_misspelt_layer_is_a_fault()
    {
        var store = Store(
            ("Layers", """{ "layers": ["Default", "Enemy"], "meets": {} }"""),
            ("a", """{ "title": "A", "hits": ["Enemy", "Enmey"] }""")
        );
        Assert.Contains("There is no layer 'Enmey'", Assert.Throws<AssetException>(() => store.Load<Potion>("a")).Reason);
    }

    /// <summary>
    /// The documents lead to each other, and b is faulty. While b is read, a is already begun; were
    /// it kept, the second Load would return an a without its b. The fault is b's alone, so it is
    /// told once and under that path.
    /// </summary>
    [Fact]
    public void Nothing_stays_of_documents_that_lead_to_a_faulty_one()
    {
        var store = Store(
            ("a", """{ "$type": "Potion", "title": "A", "stronger": "b" }"""),
            ("b", """{ "$type": "Potion", "title": "B", "stronger": "a", "price": "x" }""")
        );
        Assert.Equal("b", Assert.Throws<AssetException>(() => store.Load<Potion>("a")).Path);
        Assert.Equal("b", Assert.Throws<AssetException>(() => store.Load<Potion>("a")).Path);
        Assert.Equal("b", Assert.Single(store.FindFaults()).Path);
    }

    [Fact]
    public void Code_makes_what_no_document_describes()
    {
        var store = Store(("a", """{ "title": "A", "stronger": "made/strong" }"""));
        // The function answers null for paths that are not its own. What it makes is kept like a
        // loaded asset, as the last line shows.
        store.MakeWith<Potion>(path => path.StartsWith("made/") ? new Potion { Title = path } : null);
        Assert.Equal("made/strong", store.Load<Potion>("a").Stronger!.Title);
        Assert.Same(store.Load<Potion>("made/strong"), store.Load<Potion>("a").Stronger);
    }

    /// <summary>
    /// Making runs on another thread, but what waits for a frame there must go on in the game's
    /// thread. LeaveWork is not awaited by the maker; otherwise Result would block the very thread
    /// whose updates it needs.
    /// </summary>
    [Fact]
    public void What_is_made_on_a_worker_may_leave_work_to_the_game()
    {
        using var host = new EngineHost(new());
        int? end = null;
        Assert.NotEqual(
            Environment.CurrentManagedThreadId,
            host.Assets.MakeAsync(() =>
            {
                LeaveWork().Forget();
                return Environment.CurrentManagedThreadId;
            }).Result
        );
        // Nothing says how soon the worker's leftover task begins to wait for a frame, so the host
        // is updated until it has finished, for 10 seconds at most.
        Assert.True(
            SpinWait.SpinUntil(
                () =>
                {
                    host.Update();
                    return end is not null;
                },
                TimeSpan.FromSeconds(10)
            )
        );
        Assert.Equal(Environment.CurrentManagedThreadId, end);

        async Task LeaveWork()
        {
            await Task.Yield();
            await Wait.Frame;
            end = Environment.CurrentManagedThreadId;
        }
    }

    /// <summary>
    /// Goes through number types, enums, nullables and inherited, generic and overridden
    /// properties. 5000000000 does not fit an int, so it shows that a long is not cut down on its
    /// way.
    /// </summary>
    [Fact]
    public void Every_kind_of_property_is_written_and_read()
    {
        var odd = Store(
                (
                    "odd",
                    """
                    { "tiny": 200, "huge": 5000000000, "exact": 0.1, "isOn": true, "small": "b", "maybe": 7, "who": "me", "own": "mine", "wide": [1, 2, 3], "level": 4, "sealed": 5 }
                    """
                )
            )
            .Load<OddThing>("odd");
        Assert.Equal(((byte)200, 5000000000L, 0.1, true), (odd.Tiny, odd.Huge, odd.Exact, odd.IsOn));
        Assert.Equal((SmallChoice.B, 7, "me", "mine", new Vector3(1, 2, 3)), (odd.Small, odd.Maybe, odd.Who, odd.Own, odd.Wide));
        // 4 was written through the overriding setter, and the overriding getter multiplies it by
        // 10.
        Assert.Equal((40, 5), (odd.Level, odd.Sealed));
    }

    public enum SmallChoice : byte
    {
        A,
        B,
    }

    /// <summary>
    /// Own is a string only once T is known, and Level and Sealed are declared here but overridden
    /// below, so each must be found once and with the right type.
    /// </summary>
    public abstract class Thing<T> : Asset
    {
        public T Own { get; init; } = default!;
        public virtual int Level { get; set; }
        public abstract int Sealed { get; set; }
    }

    public interface INamed
    {
        string Who { get; }
    }

    public sealed class OddThing : Thing<string>, INamed
    {
        public byte Tiny { get; init; }
        public long Huge { get; init; }
        public double Exact { get; init; }
        public bool IsOn { get; init; }
        public SmallChoice Small { get; init; }
        public int? Maybe { get; init; }
        public string Who { get; init; } = "";
        public Vector3 Wide { get; init; }
        public override int Level
        {
            get => base.Level * 10;
            set => base.Level = value;
        }
        public sealed override int Sealed { get; set; }
    }

    /// <summary>
    /// Internal because CopyTests builds its stores with it too. Each pair is a path and the text
    /// of the document there.
    /// </summary>
    internal static AssetStore Store(params (string, string)[] documents) => new(new TextFiles(documents));
}
