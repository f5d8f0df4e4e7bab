using System.Reflection;

namespace Korrin.ProvingGround;

/// Implements an interface with methods that do nothing. For services that a unit requires but does not use here.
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
