using System.Globalization;

namespace Korrin.Units.Animation;

/// A trigger with the number of its animation variant. In documents it can also be written as one text: "ComboAttack 2".
public sealed record AnimatorTriggerInfo(string ParameterName = "", int ParameterValue = 0)
{
    public static implicit operator AnimatorTriggerInfo(string text) =>
        text.Split(' ') is [var name, var variant] ? new(name, int.Parse(variant, CultureInfo.InvariantCulture)) : new(text);

    public override string ToString() => $"Animation(Key:{ParameterName} Value:{ParameterValue})";
}
