using System.Diagnostics;
using Art.Kept;

// HeadStart ASSETS PROGRAM: makes the first supplies from the documents in the folder ASSETS, beside the program in the folder PROGRAM. A
// second process makes them, so that the build need not wait.
const string Here = "here";
if (args is not [var assets, var program, Here])
{
    var start = new ProcessStartInfo(Environment.ProcessPath!, [typeof(Program).Assembly.Location, .. args, Here])
    {
        RedirectStandardInput = true, // otherwise the build would wait until the second process has ended
        RedirectStandardOutput = true,
        RedirectStandardError = true,
    };
    using var second = Process.Start(start);
    return;
}
AppContext.SetData("APP_CONTEXT_BASE_DIRECTORY", program);
using var self = Process.GetCurrentProcess();
self.PriorityClass = ProcessPriorityClass.BelowNormal; // the compiler comes first
CacheFolder.BeginProgram();
using var maker = new EngineHost(new() { Files = new FolderFiles(assets) });
FirstSupplies.Make(Assets);
