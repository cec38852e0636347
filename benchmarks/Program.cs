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
    Console.WriteLine($"== {benchmark.Name}");
    var ok = benchmark.Run();
    Console.WriteLine(ok ? "   holds" : "   DOES NOT HOLD");
    held &= ok;
}
return held ? 0 : 1;
