using System.Diagnostics;
using System.Reflection;

// dotnet run -c Release --project benchmarks -- [name ...]   (all without a name)
if (args is ["--server", ..])
    return ClusterMap.Serve();
var all = typeof(IBenchmark)
    .Assembly.GetTypes()
    .Where(type => type.IsClass && type.IsAssignableTo(typeof(IBenchmark)))
    .Select(type => (IBenchmark)Activator.CreateInstance(type)!)
    .OrderBy(benchmark => benchmark.Name, StringComparer.Ordinal)
    .ToList();
var chosen = args.Length == 0 ? all : all.Where(benchmark => args.Contains(benchmark.Name)).ToList();
if (chosen.Count == 0)
{
    Console.Error.WriteLine($"choose among: {string.Join(", ", all.Select(benchmark => benchmark.Name))}");
    return 2;
}
var held = true;
foreach (var benchmark in chosen)
{
    if (chosen.Count > 1)
    {
        held &= RunAlone(benchmark);
        continue;
    }
    Console.WriteLine($"== {benchmark.Name}");
    held = benchmark.Run();
    Console.WriteLine(held ? "   holds" : "   DOES NOT HOLD");
}
return held ? 0 : 1;

// In a process of its own: what others leave behind would be measured, too.
static bool RunAlone(IBenchmark benchmark)
{
    using var process = Process.Start("dotnet", [Assembly.GetEntryAssembly()!.Location, benchmark.Name]);
    process.WaitForExit();
    return process.ExitCode == 0;
}
