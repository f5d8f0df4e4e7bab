using System.Reflection;

namespace Korrin.ProvingGround;

/// An animator that only records the triggers that are fired.
public class LabAnimator : DispatchProxy
{
    private IUnitAnimator _skin = null!;

    /// The fired triggers in order, each with its variant.
    public List<string> Fired { get; } = [];

    public static IUnitAnimator Around(IUnitAnimator skin)
    {
        var proxy = Create<IUnitAnimator, LabAnimator>();
        ((LabAnimator)(object)proxy)._skin = skin;
        return proxy;
    }

    protected override object? Invoke(MethodInfo? method, object?[]? arguments)
    {
        if (method!.Name == nameof(IUnitAnimator.SetTrigger))
            Fired.Add(
                arguments is [AnimatorTriggerInfo trigger]
                    ? $"{trigger.ParameterName} {trigger.ParameterValue}"
                    : string.Join(' ', arguments!)
            );
        return method.Invoke(_skin, arguments);
    }
}
