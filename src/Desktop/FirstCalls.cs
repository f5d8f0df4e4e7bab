using System.Reflection;
using System.Runtime.CompilerServices;
using Korrin.Infrastructure;
using Korrin.Missions;

namespace Korrin.Desktop;

/// Even code that was compiled ahead has to be looked up at its first call, with all the classes that it names. A large window
/// makes a thousand such calls when it first opens: so the interface's code is looked up beside the game.
internal static class FirstCalls
{
    private const string Interface = "Korrin.UI";
    private const string IsCompiled = "Korrin.IsCompiledAhead";
    private const BindingFlags Own =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// Begins when the city is on screen. A program that was not compiled ahead would compile all of it, needed or not.
    public static void Prepare()
    {
        if (AppContext.TryGetSwitch(IsCompiled, out var isCompiled) && isCompiled)
            _ = new Backstage(0).Run(LookUp);
    }

    private static int LookUp()
    {
        var methods = typeof(Kinds)
            .Assembly.GetTypes()
            .Where(type => type.Namespace?.StartsWith(Interface, StringComparison.Ordinal) == true && !type.IsSubclassOf(typeof(Delegate)))
            .SelectMany(type => type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)))
            .Where(method => method is { IsAbstract: false, ContainsGenericParameters: false })
            .ToList();
        methods.ForEach(method => RuntimeHelpers.PrepareMethod(method.MethodHandle));
        return methods.Count;
    }
}
