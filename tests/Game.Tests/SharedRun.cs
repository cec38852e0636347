/*
 * Divides the test collections of an assembly among the processes that share a folder.
 * CreateExecutor gives xunit an Executor, which passes its cases to a Runner, and the Runner
 * claims a collection by creating a file of its name before it runs it. These files are the only
 * state between the processes, so one left from an earlier run makes its collection be passed
 * over.
 */
using System.Reflection;
using Xunit.Abstractions;
using Xunit.Sdk;

[assembly: TestFramework(nameof(SharedRun), "Game.Tests")]

/// <summary>All tests of a process share one engine and so run one after another; <c>./test</c> starts several processes.
/// Each takes the next class that no other has taken, long ones first, by a file in the folder that SHARED_RUN names.</summary>
public class SharedRun(IMessageSink messages) : XunitTestFramework(messages)
{
    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName name)
    {
        Garbage.IsCollectedOnRequest = false;
        return new Executor(name, SourceInformationProvider, DiagnosticMessageSink);
    }

    private class Executor(AssemblyName name, ISourceInformationProvider source, IMessageSink messages)
        : XunitTestFrameworkExecutor(name, source, messages)
    {
        protected override async void RunTestCases(IEnumerable<IXunitTestCase> cases, IMessageSink sink, ITestFrameworkExecutionOptions options)
        {
            using var runner = new Runner(TestAssembly, cases, DiagnosticMessageSink, sink, options);
            await runner.RunAsync();
        }
    }

    private class Runner(ITestAssembly assembly, IEnumerable<IXunitTestCase> cases, IMessageSink messages, IMessageSink sink,
        ITestFrameworkExecutionOptions options) : XunitTestAssemblyRunner(assembly, cases, messages, sink, options)
    {
        private readonly string? folder = Environment.GetEnvironmentVariable("SHARED_RUN");

        /// <summary>
        /// A collection that is taken gives an empty summary, so it adds nothing to the totals of
        /// this process.
        /// </summary>
        protected override Task<RunSummary> RunTestCollectionAsync(IMessageBus bus, ITestCollection collection,
            IEnumerable<IXunitTestCase> cases, CancellationTokenSource cancellation) =>
            IsFree(collection.DisplayName)
                ? base.RunTestCollectionAsync(bus, collection, cases, cancellation)
                : Task.FromResult(new RunSummary());

        private bool IsFree(string name)
        {
            if (folder == null)
                return true;
            try
            {
                // CreateNew makes the file or throws if it exists, so just one process wins; the
                // closed file stays as the claim.
                File.Open(Path.Combine(folder, name), FileMode.CreateNew).Dispose();
                return true;
            }
            catch (IOException) when (Directory.Exists(folder))
            {
                // A missing folder is not caught, or it would look as if everything were taken.
                return false;
            }
        }
    }
}
