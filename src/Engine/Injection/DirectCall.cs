using System.Reflection;

namespace Engine.Injection;

/// Calls a constructor or method by its address. Reflection's own call compiles a helper the second time, which takes 0.1 ms: noticeable
/// when a second unit with twenty parts appears.
internal sealed unsafe class DirectCall
{
    private const int Most = 6; // arguments

    /// Set only for methods that must be called through reflection, because it keeps reflection's whole cache of the class alive.
    private readonly MethodBase? _method;
    private readonly void* _address;
    private readonly int _count;

    public DirectCall(MethodBase method)
    {
        var parameters = method.GetParameters();
        _count = parameters.Length;
        // Only methods whose parameters are all references can be called by address, because only those are passed in the expected way.
        // Virtual methods are excluded, because an override has an address of its own.
        var isPlain = !method.IsVirtual && (method is not MethodInfo { ReturnType: var answer } || answer == typeof(void));
        if (isPlain && Array.TrueForAll(parameters, parameter => !parameter.ParameterType.IsValueType && !parameter.ParameterType.IsByRef))
            _address = (void*)method.MethodHandle.GetFunctionPointer();
        if (_address is null || _count > Most)
            _method = method;
    }

    /// Calls the method. The arguments must have the types of the parameters: nothing checks them here.
    public void Run(object target, object?[] a)
    {
        var at = _address;
        switch (at is null ? -1 : _count)
        {
            case 0:
                ((delegate* <object, void>)at)(target);
                break;
            case 1:
                ((delegate* <object, object?, void>)at)(target, a[0]);
                break;
            case 2:
                ((delegate* <object, object?, object?, void>)at)(target, a[0], a[1]);
                break;
            case 3:
                ((delegate* <object, object?, object?, object?, void>)at)(target, a[0], a[1], a[2]);
                break;
            case 4:
                ((delegate* <object, object?, object?, object?, object?, void>)at)(target, a[0], a[1], a[2], a[3]);
                break;
            case 5:
                ((delegate* <object, object?, object?, object?, object?, object?, void>)at)(target, a[0], a[1], a[2], a[3], a[4]);
                break;
            case 6:
                ((delegate* <object, object?, object?, object?, object?, object?, object?, void>)at)(
                    target,
                    a[0],
                    a[1],
                    a[2],
                    a[3],
                    a[4],
                    a[5]
                );
                break;
            default:
                _method!.Invoke(target, BindingFlags.DoNotWrapExceptions, null, a, null);
                break;
        }
    }
}
