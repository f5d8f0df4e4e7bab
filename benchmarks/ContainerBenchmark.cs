using System.Reflection;
using System.Reflection.Emit;
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Engines;

namespace Benchmarks;

/// 1,000 services that depend on each other, bound as at the start of the game. Measured for the first time in a process, where the classes
/// must be read and their constructors compiled, and again.
[SimpleJob(RunStrategy.ColdStart, launchCount: 10, iterationCount: 1)]
[SimpleJob]
public class ContainerBenchmark
{
    private const int Count = 1_000;

    private Type[] _types = [];

    [GlobalSetup]
    public void Setup()
    {
        var module = AssemblyBuilder.DefineDynamicAssembly(new("Services"), AssemblyBuilderAccess.Run).DefineDynamicModule("Services");
        _types = new Type[Count];
        for (var i = 0; i < Count; i++)
            _types[i] = Service(module, i);
        // The first container is only for compiling the container's own code, which a game has always used before.
        using var first = new Container();
        first.Bind<EngineBenchmark>();
        first.Get<EngineBenchmark>();
    }

    [Benchmark]
    public void BuildAndResolve()
    {
        using var services = new Container();
        foreach (var type in _types)
            services.Bind(type);
        foreach (var type in _types)
            services.Get(type);
    }

    /// Makes a service that depends on up to three of those before it.
    private Type Service(ModuleBuilder module, int index)
    {
        var type = module.DefineType($"Service{index}", TypeAttributes.Public);
        Type[] asked = index < 3 ? [] : [_types[index - 1], _types[index / 2], _types[index / 3]];
        var code = type.DefineConstructor(MethodAttributes.Public, CallingConventions.Standard, asked).GetILGenerator();
        code.Emit(OpCodes.Ldarg_0);
        code.Emit(OpCodes.Call, typeof(object).GetConstructor([])!);
        code.Emit(OpCodes.Ret);
        return type.CreateType();
    }
}
