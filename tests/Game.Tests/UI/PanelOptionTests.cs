namespace Korrin.Tests.UI;

public sealed class PanelOptionTests
{
    [Theory]
    [InlineData(nameof(Sample.Whole), 1, "1", "2", "10", "20", "100")]
    [InlineData(nameof(Sample.Whole), -1, "-1", "-2")]
    [InlineData(nameof(Sample.Limited), 1, "15", "30", "40")]
    [InlineData(nameof(Sample.Fraction), 1, "1.1", "1.2")]
    public void A_number_grows_by_steps_of_its_size(string member, int direction, params string[] seen)
    {
        var option = Option(member);
        var passed = new List<string>();
        for (var i = 0; i < 20; i++)
        {
            option.Step(direction);
            passed.Add(option.Text);
        }
        Assert.Equal(seen, passed.Where(seen.Contains).Distinct());
    }

    [Fact]
    public void What_a_member_is_decides_how_it_is_used()
    {
        Assert.Equal(
            [
                PanelOptionKind.Number,
                PanelOptionKind.Number,
                PanelOptionKind.Number,
                PanelOptionKind.Switch,
                PanelOptionKind.Reading,
                PanelOptionKind.Choice,
                PanelOptionKind.Button,
            ],
            PanelOption.Of(new Sample()).Select(option => option.Kind)
        );
        var choice = Option(nameof(Sample.Fruit));
        choice.Value = choice.Choices[1];
        Assert.Equal(("plum", true), (choice.Text, choice.IsChanged));
    }

    [Fact]
    public void What_few_need_is_listed_for_those_who_ask_for_the_panel()
    {
        var panel = new DebugPanel(new Container());
        panel.Add(new Spare());
        Assert.Empty(panel.Options);
        panel.Offer();
        panel.Add(new Spare());
        Assert.Single(panel.Options);
    }

    private static PanelOption Option(string member) => PanelOption.Of(new Sample()).First(option => option.Label == member);

    private sealed class Sample : ICheatOptions
    {
        [CheatOption(CheatCategory.World)]
        public int Whole { get; set; }

        [CheatOption(CheatCategory.World, Max = 40, Step = 15)]
        public int Limited { get; set; }

        [CheatOption(CheatCategory.World)]
        public float Fraction { get; set; } = 1;

        [CheatOption(CheatCategory.World)]
        public bool IsOn { get; set; }

        [CheatOption(CheatCategory.World)]
        public bool IsRead => IsOn;

        [CheatOption(CheatCategory.World, Choices = nameof(GetFruit))]
        public string Fruit { get; set; } = "pear";

        [CheatOption(CheatCategory.World)]
        public void Press() => IsOn = true;

        public IReadOnlyList<string> GetFruit() => ["pear", "plum"];
    }

    private sealed class Spare : ICheatOptions
    {
        public bool IsEnabled => false;

        [CheatOption(CheatCategory.World)]
        public bool IsOn { get; set; }
    }
}
