using Korrin.Tests.Start;

namespace Korrin.Tests.Units;

public sealed class ConditionTests
{
    [Fact]
    public void Shared_conditions_hand_on_the_services_that_their_parts_ask()
    {
        using var game = new RunningGame().UntilPlay();
        var bollard = new SkillId("Vezi_Bollard");
        var preset = new UnitConditionPreset
        {
            Condition = new UnitOrCondition { OrConditions = [new UnitOrCondition(), new CharacterSkillObtained { Skill = bollard }] },
        };
        game.Services.Inject(preset);
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        Assert.False(preset.IsPassed(hero));
        game.Services.Get<IContentService>().ApplyContent([new CharacterContent(new("Vezi"), 1), new SkillContent(bollard, 1)]);
        Assert.True(preset.IsPassed(hero));
    }
}
