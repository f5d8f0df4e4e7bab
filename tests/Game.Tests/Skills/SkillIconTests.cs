using System.Text.RegularExpressions;

namespace Korrin.Tests;

/// Players search a new skill's icon among the buttons.
public sealed class SkillIconTests : EngineTest
{
    [Theory]
    [InlineData("Zidavo")]
    [InlineData("Vezi")]
    [InlineData("Ruvizuri")]
    [InlineData("Vuvivor")]
    [InlineData("Zarirovid")]
    [InlineData("RidiVir")]
    [InlineData("Ruror")]
    [InlineData("HackerGirl")]
    [InlineData("WizardMain")]
    [InlineData("WizardGirl")]
    [InlineData("WizardBoy")]
    [InlineData("WizardCompanion")]
    public void No_two_buttons_look_alike_and_the_tree_shows_the_same_pictures(string hero)
    {
        MadeAssets.AddTo(Assets);
        var pictures = Assets.Load<SkillsResources>($"Skills/{hero}/Icons").ResourcesList;
        var buttons = pictures.DistinctBy(picture => picture.Model.SkillFamily).Select(picture => picture.Icon.ToString()!).ToList();
        Assert.Equal(buttons.Distinct(), buttons);

        var tree = Regex
            .Matches(Assets.ReadText($"Configuration/Heroes/{hero}.json"), $@"""Id"": ""{hero}_(\w+)"",[^{{}}]*?""IconId"": ""(\w+)""")
            .ToDictionary(skill => skill.Groups[1].Value, skill => skill.Groups[2].Value);
        Assert.NotEmpty(tree);
        var learnt = pictures
            .Select(picture => (Name: picture.Model.Path.Split('/')[^1], Icon: picture.Icon.ToString()!))
            .Where(picture => tree.ContainsKey(picture.Name))
            .ToList();
        Assert.Equal(learnt.Select(picture => (picture.Name, tree[picture.Name])), learnt);
    }
}
