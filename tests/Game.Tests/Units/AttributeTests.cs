using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Tests.Units;

public sealed class AttributeTests : IDisposable
{
    private static readonly UnitAttribute X = new("X");
    private static readonly UnitAttribute Y = new("Y");
    private static readonly UnitAttribute Z = new("Z");

    private readonly EngineHost _engine = new(new() { IsVirtual = true });
    private readonly List<string> _told = [];

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void An_attribute_is_its_name()
    {
        Assert.Equal(Dying, new UnitAttribute("Dying"));
        Assert.NotEqual(Dying, new UnitAttribute("dying"));
        Assert.Equal(PlayingJumpAnimation, new UnitAttribute("IsPlayingJumpAnimation"));
        Assert.Contains(new UnitAttribute("Dead"), new HashSet<UnitAttribute>(DeadAttributes));
    }

    [Fact]
    public void Is_held_or_not_however_often_it_is_applied()
    {
        var state = Make();
        state.TryApply(InAir);
        state.TryApply(InAir);
        state.TryApply([InAir, Falling]);
        Assert.Equal("|InAir|Falling|", state.ToString());
        Assert.Equal(["changed", "changed"], _told);

        state.TryRemove(InAir);
        state.TryRemove(InAir);
        Assert.False(state.Has(InAir));
        Assert.Equal(3, _told.Count);
    }

    [Fact]
    public void What_follows_from_others_is_there_before_anybody_is_told()
    {
        var state = Make(WhileHeld(X, Y), WhileHeld(Z, X));
        state.OnAttributesChanged += () => _told.Add(state.ToString());
        state.TryApply(Y);
        state.TryRemove(Y);
        Assert.Equal(["changed", "|Y|X|Z|", "changed", "|"], _told);
    }

    [Fact]
    public void Those_that_undo_each_other_are_reported_and_do_not_hang_the_game()
    {
        var errors = new List<string>();
        _engine.Log.Written += line => errors.Add(line.Message);
        var state = Make(WhileHeld(X, Y), WhileHeld(Y, X, AttributeConditionOperator.Excluded));
        state.TryApply(Z);
        Assert.Contains(errors, error => error.Contains("undo each other"));
    }

    [Fact]
    public void A_reset_tells_only_those_who_listen_to_one()
    {
        var state = Make();
        state.TryApply(Dead);
        _told.Clear();
        state.Subscribe(Dead, isDead => _told.Add($"dead {isDead}"));
        state.Reset();
        Assert.Equal(["dead True", "dead False"], _told);
        Assert.Empty(state.Attributes);
    }

    private UnitAttributesState Make(params ICalculatedUnitAttributeCondition[] calculated)
    {
        var state = new UnitAttributesState(calculated);
        state.OnAttributesChanged += () => _told.Add("changed");
        return state;
    }

    private static CalculatedUnitAttributeCondition WhileHeld(
        UnitAttribute attribute,
        UnitAttribute other,
        AttributeConditionOperator how = AttributeConditionOperator.Included
    ) => new() { Attribute = attribute, Condition = new AttributesCondition(other, how) };
}
