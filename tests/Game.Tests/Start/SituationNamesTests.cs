using Korrin.Scenarios;

namespace Korrin.Tests.Start;

public sealed class SituationNamesTests : EngineTest
{
    [Fact]
    public void Names_that_exist_are_accepted_before_the_game_is_loaded()
    {
        MadeAssets.AddTo(Assets);
        foreach (var place in (string[])["ThePen", "CourageTable", "BigWheel+3+0+-8", "12,0.5,-8"])
            SituationNames.Check(new() { At = place });
        SituationNames.Check(
            new()
            {
                Hero = "Vezi",
                Mission = "Catch",
                Mount = "Lampnewt",
                Scuffle = "Jobs/Express+1",
                Foes = ["Clerk", "Zezizer+0+4.5+12"],
                Friends = ["Figg"],
                Skills = ["Gadgets/SpoolTurret"],
                Loot = ["CommonSuitcase", "400"],
                Solved = ["CandleStairs"],
                Gifts =
                [
                    "300",
                    "Ruvizuri+20",
                    "Zidavo_ComeHere",
                    "ThreadShot",
                    "zidavo_rain_cape",
                    "Hat_Green",
                    "Wand_Pointer",
                    "Lines+2000",
                    "Pet+Lampnewt+9",
                ],
            }
        );
    }

    [Fact]
    public void A_wrong_name_is_told_with_the_nearest_known_ones()
    {
        MadeAssets.AddTo(Assets);
        (Situation Situation, string Nearest)[] mistakes =
        [
            (new() { At = "PaperclipPlace" }, "PaperclipPlaza"),
            (new() { Hero = "Zidavoo" }, "Zidavo"),
            (new() { Mission = "Catsch" }, "Catch"),
            (new() { Foes = ["Clark+0+1+2"] }, "Clerk"),
            (new() { Scuffle = "LugageCheck" }, "LuggageCheck"),
            (new() { Solved = ["Candlestairs"] }, "CandleStairs"),
        ];
        foreach (var (situation, nearest) in mistakes)
            Assert.Contains(nearest, Assert.Throws<UnknownNameException>(() => SituationNames.Check(situation)).Message);
    }
}
