using System.Reflection;
using System.Text;
using Xunit.Abstractions;
using Xunit.Sdk;

/// Lets several processes share the tests of a project: each takes the next test that no other has taken. The folder that SHARED_TESTS
/// names holds a file for each taken test, which says how many passed and failed in it, and its name. Without the folder a process runs all.
internal sealed class SharedTests(IMessageSink messages) : XunitTestFramework(messages)
{
    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName assembly) =>
        new Executor(assembly, SourceInformationProvider, DiagnosticMessageSink);

    private sealed class Executor(AssemblyName assembly, ISourceInformationProvider sources, IMessageSink messages)
        : XunitTestFrameworkExecutor(assembly, sources, messages)
    {
        protected override async void RunTestCases(
            IEnumerable<IXunitTestCase> cases,
            IMessageSink results,
            ITestFrameworkExecutionOptions options
        )
        {
            using var runner = new Runner(TestAssembly, cases, DiagnosticMessageSink, results, options);
            await runner.RunAsync();
        }
    }

    private sealed class Runner(
        ITestAssembly assembly,
        IEnumerable<IXunitTestCase> cases,
        IMessageSink messages,
        IMessageSink results,
        ITestFrameworkExecutionOptions options
    ) : XunitTestAssemblyRunner(assembly, cases, messages, results, options)
    {
        /// Bytes: a process that holds more after a test gives back what it can, for the others.
        private const long Roomy = 400 << 20;

        /// A test that takes longer never ends, and its process with it.
        private static readonly TimeSpan Longest = TimeSpan.FromMinutes(10);
        private static readonly string? Folder = Environment.GetEnvironmentVariable("SHARED_TESTS");

        protected override async Task<RunSummary> RunTestCollectionAsync(
            IMessageBus bus,
            ITestCollection collection,
            IEnumerable<IXunitTestCase> cases,
            CancellationTokenSource end
        )
        {
            if (Folder is null)
                return await base.RunTestCollectionAsync(bus, collection, cases, end);
            var all = new RunSummary();
            foreach (var test in cases)
            {
                using var note = Take(test);
                if (note is null)
                    continue;
                Write(note, $"0 1 {test.DisplayName} (its process died)"); // unless the test ends
                using var patience = new System.Threading.Timer(
                    _ => Environment.FailFast($"{test.DisplayName} never ends."),
                    null,
                    Longest,
                    Timeout.InfiniteTimeSpan
                );
                var result = await base.RunTestCollectionAsync(bus, collection, [test], end);
                Write(note, $"{result.Total - result.Failed - result.Skipped} {result.Failed} {test.DisplayName}");
                all.Aggregate(result);
                if (Environment.WorkingSet > Roomy)
                    GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            }
            return all;
        }

        private static FileStream? Take(IXunitTestCase test)
        {
            try
            {
                return new(Path.Combine(Folder!, test.UniqueID), FileMode.CreateNew);
            }
            catch (IOException) when (Directory.Exists(Folder))
            {
                return null;
            }
        }

        private static void Write(FileStream note, string line)
        {
            note.SetLength(0);
            note.Write(Encoding.UTF8.GetBytes(line.ReplaceLineEndings(" ") + "\n"));
            note.Flush();
        }
    }
}
