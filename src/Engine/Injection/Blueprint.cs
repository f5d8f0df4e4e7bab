using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine.Injection;

/// What a class needs injected: the parameters of its constructor and of its `Construct` methods. Reflection reads them once.
internal sealed class Blueprint
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, Blueprint> Known = [];

    private readonly Type _type;
    private readonly DirectCall? _constructor;
    private readonly Request[] _requests = [];
    private readonly (DirectCall Call, Request[] Requests)[] _constructs;

    private Blueprint(Type type)
    {
        _type = type;
        _constructs = [.. ConstructsOf(type).Select(method => (new DirectCall(method), RequestsOf(method)))];
        if (type.IsAbstract)
            return;
        // The constructor with the most parameters is used: shorter ones are for tests and data.
        var constructor =
            type.GetConstructors().MaxBy(known => known.GetParameters().Length)
            ?? type.GetConstructors(Own).MaxBy(known => known.GetParameters().Length);
        if (constructor is null)
            return;
        _constructor = new(constructor);
        _requests = RequestsOf(constructor);
    }

    public static Blueprint Of(Type type) => Known.GetOrAdd(type, static type => new(type));

    /// Whether a `Construct` method has a parameter that only a container can answer.
    public bool NeedsServices => Array.Exists(_constructs, construct => Array.Exists(construct.Requests, request => !request.IsOptional));

    public object Make(Container container, object[] extra)
    {
        if (_constructor is null)
            throw new InvalidOperationException($"{_type.Name} cannot be made: it has no constructor to call.");
        var made = RuntimeHelpers.GetUninitializedObject(_type);
        _constructor.Run(made, Answer(_requests, container, extra));
        return made;
    }

    public void Inject(object target, Container container)
    {
        foreach (var (call, requests) in _constructs)
            call.Run(target, Answer(requests, container, []));
    }

    private static object?[] Answer(Request[] requests, Container container, object[] extra)
    {
        if (requests.Length == 0)
            return [];
        var answers = new object?[requests.Length];
        var used = 0;
        for (var i = 0; i < requests.Length; i++)
        {
            var answer = answers[i] = FindExtra(requests[i].Type, extra, ref used) ?? container.Answer(requests[i]);
            if (answer is not null && !requests[i].Type.IsInstanceOfType(answer))
                throw new InvalidOperationException(
                    $"{requests[i].Type.Name} was wanted, but a {answer.GetType().Name} was made{container.Chain}."
                );
        }
        return answers;
    }

    /// The extra argument for a parameter. Each argument goes to the first parameter that it fits.
    private static object? FindExtra(Type wanted, object[] extra, ref int used)
    {
        for (var i = 0; i < extra.Length; i++)
        {
            if ((used & 1 << i) != 0 || !wanted.IsInstanceOfType(extra[i]))
                continue;
            used |= 1 << i;
            return extra[i];
        }
        return null;
    }

    private static IEnumerable<MethodInfo> ConstructsOf(Type type)
    {
        if (type.BaseType is not { } parent)
            return [];
        // An override is left out, because the call of the base method already runs it.
        var own = type.GetMember("Construct", MemberTypes.Method, Own)
            .Cast<MethodInfo>()
            .Where(method => method.GetBaseDefinition() == method);
        return ConstructsOf(parent).Concat(own);
    }

    private static Request[] RequestsOf(MethodBase method) => [.. method.GetParameters().Select(parameter => new Request(parameter))];
}
