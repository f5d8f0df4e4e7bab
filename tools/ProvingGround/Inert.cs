using System.Reflection;

namespace Korrin.ProvingGround;

/// Answers every call with nothing: for what a unit must have but does not need here.
public class Inert<T> : DispatchProxy
    where T : class
{
    public static T Make() => Create<T, Inert<T>>();

    protected override object? Invoke(MethodInfo? method, object?[]? arguments)
    {
        var type = method!.ReturnType;
        return type.IsValueType && type != typeof(void) ? Activator.CreateInstance(type)
            : type == typeof(Task) ? Task.CompletedTask
            : null;
    }
}
