using BenchmarkDotNet.Running;
using Korrin.Benchmarks;

if (args is ["fights", .. var choice])
    FightTable.Run(choice);
else
    BenchmarkSwitcher.FromAssembly(typeof(FightTable).Assembly).Run(args);
