using System.Diagnostics.CodeAnalysis;

namespace Korrin.UI;

/// How one kind of health bar looks and moves. Times are seconds.
public sealed record HealthBarConfiguration
{
    /// Maps the real health to the health that is shown.
    public Curve HealthPattern { get; init; } = Curve.Line(0, 0, 1, 1);
    public bool PlayInitializeAnimation { get; init; }
    public ShowHealthBarAnimationConfiguration InitializeAnimation { get; init; } = new();
    public float DefaultAlpha { get; init; }
    public float TakeHitAlpha { get; init; } = 1;

    /// The bar moves to its new value; after a delay the lost part follows.
    public float ImpactMainDuration { get; init; }
    public float ImpactDelay { get; init; }
    public float ImpactShowDuration { get; init; }

    /// How much the mark at the bar's end grows at the peak of a hit's animation.
    public Vector3 SeparatorScale { get; init; }
    public Vector3 HealthBarScale { get; init; } = Vector3.One;

    /// How much of SeparatorScale is applied at each moment of a hit's animation. Both run from 0 to 1.
    public Curve SeparatorScalePattern { get; init; } = Curve.Constant(0);
    public Gradient HealthColor { get; init; } = new(new GradientKey(0, Theme.Danger), new GradientKey(1, Theme.Danger));
    public Gradient HealthImpactColor { get; init; } = new(new GradientKey(0, Theme.Paper), new GradientKey(1, Theme.Paper));
    public LowHealthAnimationConfiguration LowHealthAnimation { get; init; } = new();

    /// At this health and below, the bar has the opacity LowHealthAlphaValue.
    public float LowHealthValue { get; init; }
    public float LowHealthAlphaValue { get; init; }

    /// Metres from the player.
    public float DistanceToHide { get; init; }

    /// Only for the bars over heads. The player's own bar always shows the percentage.
    public bool ShowHealthPercent { get; init; }
}

/// How a bar appears. Curves run from 0 to 1.
public sealed record ShowHealthBarAnimationConfiguration
{
    public float AnimationDuration { get; init; }
    public Gradient Color { get; init; } = new(new GradientKey(0, Engine.Maths.Color.White), new GradientKey(1, Engine.Maths.Color.White));
    public Curve FillHealthPattern { get; init; } = Curve.Line(0, 0, 1, 1);
    public Vector3 PanelScale { get; init; }
    public Curve ScalePattern { get; init; } = Curve.Constant(0);
    public Vector3 SeparatorScale { get; init; }
    public Curve SeparatorScalePattern { get; init; } = Curve.Constant(0);
}

/// How a bar blinks when little health is left.
public sealed record LowHealthAnimationConfiguration
{
    public bool IsActive { get; init; }

    /// The bar blinks while the health that is shown is at most this share, from 0 to 1.
    public float HealthCondition { get; init; }
    public float BlinkDuration { get; init; }
    public Gradient ColorLoop { get; init; } = new(new GradientKey(0, Theme.Danger), new GradientKey(1, Theme.Danger));
}

/// All kinds of health bars.
public sealed class HealthBarSettings : Asset
{
    public HealthBarConfiguration Player { get; init; } = new();
    public HealthBarConfiguration Enemy { get; init; } = new();
    public HealthBarConfiguration EnemyShield { get; init; } = new();
    public HealthBarConfiguration Car { get; init; } = new();
    public HealthBarConfiguration Character { get; init; } = new();
    public HealthBarConfiguration Companion { get; init; } = new();
    public EliteHealthBarConfiguration Elite { get; init; } = new();
}

/// The look of the bars at the top of the screen, for elite enemies.
public sealed record EliteHealthBarConfiguration
{
    public List<ElitePortrait> Portraits { get; init; } = [];

    /// Metres from the player.
    public float DistanceToHide { get; init; }

    public bool TryGetUnitPortrait(UnitId unit, [NotNullWhen(true)] out Sprite? portrait)
    {
        portrait = Portraits.Find(entry => entry.Unit == unit)?.Portrait;
        return portrait is not null;
    }
}

public sealed record ElitePortrait(UnitId Unit, Sprite Portrait);
