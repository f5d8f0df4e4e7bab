using System.Reflection;
using System.Runtime.CompilerServices;
using Korrin.Infrastructure;
using Korrin.Missions;

namespace Korrin.Desktop;

/// Looks up the interface's code in advance. Even precompiled code must be looked up at its first call, with all classes that it names. A
/// large window makes a thousand such calls when it first opens, so this is done in the background.
internal static class FirstCalls
{
    private const string Interface = "Korrin.UI";
    private const string IsCompiled = "Korrin.IsCompiledAhead";
    private const BindingFlags Own =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// Called when the city is on screen. Does nothing in a program that was not precompiled, because it would compile all of the code,
    /// needed or not.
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
