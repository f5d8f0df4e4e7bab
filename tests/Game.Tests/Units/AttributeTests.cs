using Korrin.ProvingGround;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Tests.Units;

public sealed class AttributeTests : IDisposable
{
    private static readonly UnitAttribute X = new("X");
    private static readonly UnitAttribute Y = new("Y");
    private static readonly UnitAttribute Z = new("Z");

    private readonly EngineHost _engine = new(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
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

    [Theory]
    [InlineData("hold release", false)]
    [InlineData("apply hold release", true)]
    [InlineData("hold apply release", true)]
    [InlineData("hold hold2 release", true)]
    [InlineData("hold hold2 release release2", false)]
    [InlineData("hold remove", true)]
    [InlineData("hold apply remove", true)]
    [InlineData("hold apply remove release", false)]
    [InlineData("hold remove apply release", true)]
    [InlineData("hold hold2 apply strip", false)]
    [InlineData("hold strip apply release", true)]
    [InlineData("apply reset", false)]
    [InlineData("hold apply reset", true)]
    [InlineData("hold apply reset release", false)]
    [InlineData("hold release reset", false)]
    public void An_owner_takes_back_only_what_is_his(string steps, bool isHeld)
    {
        var state = Make();
        foreach (var step in steps.Split(' '))
            switch (step)
            {
                case "hold":
                    state.Hold(this, [X, Y]);
                    break;
                case "hold2":
                    state.Hold(_told, X);
                    break;
                case "release":
                    state.Release(this);
                    break;
                case "release2":
                    state.Release(_told);
                    break;
                case "apply":
                    state.TryApply(X);
                    break;
                case "remove":
                    state.TryRemove(X);
                    break;
                case "strip":
                    state.Strip([X]);
                    break;
                case "reset":
                    state.Reset();
                    break;
            }
        Assert.Equal(isHeld, state.Has(X));
    }

    /// All other attributes belong to what the old unit did, or to what was done to it. A new attribute has to be added here or to the list
    /// in the document.
    [Fact]
    public void Only_the_place_passes_to_a_new_outfit()
    {
        var excluded = Assets.Load<UnitSettings>("Settings/Units").AttributesToExcludeForSkin;
        var all = typeof(UnitAttributesUtility).GetFields().Select(field => field.GetValue(null)).OfType<UnitAttribute>();
        Assert.Equal([InAir, FloatInAir, InBattle, GlidingInAir, Racing, Indoor, MountDisabled], all.Except(excluded).ToHashSet());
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
