using System.Reflection;

namespace Korrin.ProvingGround;

/// A skin that writes down what is fired on it.
public class LabAnimator : DispatchProxy
{
    private IUnitAnimator _skin = null!;

    /// The triggers that were fired, each with its variant, the last one last.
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
