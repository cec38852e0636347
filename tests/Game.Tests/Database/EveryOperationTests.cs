/*
 * Calls the methods of IDatabaseClient by reflection, once from a map through the service and once
 * through the web client. Something supplies an argument for each parameter type, so the service
 * test takes in a new operation without being changed. The first way is judged by the errors that
 * are logged, the second by the requests that StudioServer has recorded. Two more tests pin which
 * web answers count as a success and what a posted player log looks like.
 */
using System.Reflection;

namespace Database;

/// <summary>Every operation there is, by either way to the data.</summary>
public class EveryOperationTests : ServiceTest
{
    [Theory]
    [MemberData(nameof(Stores))]
    public void TheServiceAnswersEachOfThem(string store)
    {
        Start(store);
        var map = Join("meadow#1");
        var faults = new List<string>();
        Log.Written += Listen;
        foreach (var operation in typeof(IDatabaseClient).GetMethods(BindingFlags.Public | BindingFlags.Instance))
        {
            var count = faults.Count;
            Finish(Ask(map, operation));
            // The name follows the error texts that the operation caused, so a failed test tells
            // which one it was.
            if (faults.Count > count)
                faults.Add(operation.Name);
        }
        // Taken off before the assertion, which may throw, because the event outlives this test.
        Log.Written -= Listen;
        Assert.Equal([], faults);

        // That there is no such guild or party is no fault.
        void Listen(LogLine line)
        {
            if (line.Kind >= Engine.LogKind.Error && !line.Text.EndsWith("status: Error"))
                faults.Add(line.Text);
        }
    }

    [Fact]
    public void TheWebServiceHasAPathForEachOfThem()
    {
        using var server = new StudioServer();
        var client = new GameObject("Rest").Add<RestDatabaseClient>();
        (client.apiUrl, client.secretKey) = ($"{server.Address}/api/", "key");
        // Characters stay, and what isn't on the web has no method of its own.
        var operations = typeof(IDatabaseClient).GetMethods(BindingFlags.Public | BindingFlags.Instance)
            .Where(one => one.Name != "DeleteCharacterAsync" && typeof(RestDatabaseClient).GetMethod(one.Name) is not null).ToArray();
        foreach (var operation in operations)
            Finish(Ask(client, operation));
        // A recorded request reads as method, path and body, so the second word is the path. As
        // this is a set, two operations with the same path would make it smaller than the list of
        // operations.
        var paths = server.Requests.Select(request => request.Split(' ')[1]).ToHashSet();
        // Guards the filter above: if it let through too few operations, the checks that follow
        // would prove little.
        Assert.InRange(operations.Length, 71, int.MaxValue);
        Assert.Equal((operations.Length, true), (paths.Count, paths.Contains("/api/update-guild-message-2")));
        Assert.All(server.Requests, request => Assert.Contains(" Bearer key {", request));
        Assert.True(Finish(client.DeleteCharacterAsync(default)).IsSuccess);
        // Called through the interface, as the client has no such method of its own. It has to
        // throw at the call itself, since the task is thrown away.
        Action askForMore = () => _ = ((IDatabaseClient)client).GetUserDailyAsync(new());
        Assert.Throws<NotImplementedException>(askForMore);
    }

    /// <summary>
    /// An empty object is a success without a guild. An empty body and one that isn't JSON are
    /// errors, and so is a 404 even if its body could be read. A null error text means that the
    /// text isn't checked.
    /// </summary>
    [Theory]
    [InlineData(200, "{}", false, null)]
    [InlineData(200, "", true, "")]
    [InlineData(200, "<html>", true, null)]
    [InlineData(404, """{"GuildData":{}}""", true, "Not Found")]
    public void OnlyAnAnswerThatCanBeReadIsASuccess(int status, string body, bool isError, string? error)
    {
        using var server = new StudioServer();
        server.Answer("/read-guild", status, body);
        var client = new GameObject("Rest").Add<RestDatabaseClient>();
        client.apiUrl = server.Address;
        var result = Finish(client.ReadGuildAsync(new() { GuildId = 3 }));
        Assert.Equal((isError, null), (result.IsError, result.Response.GuildData));
        if (error is not null)
            Assert.Equal(error, result.Error);
        // Single also shows that a failed request isn't sent again.
        Assert.Equal("""POST /read-guild - {"GuildId":3}""", server.Requests.Single());
    }

    [Fact]
    public void APlayersLogIsPosted()
    {
        using var server = new StudioServer();
        var client = new GameObject("Log").Add<RestPlayerLogClient>();
        client.apiUrl = server.Address;
        Finish(client.LogAsync(LogApiPath.LevelUp, -1, new LogLevelUp { CharId = "a", Level = 2 }));
        // The -1 leaves no trace in the request, which holds the path and the entry alone.
        Assert.Equal("""POST /level-up - {"CharId":"a","Level":2}""", server.Requests.Single());
    }

    /// <summary>
    /// The cast relies on operations that return a Task; one that returned something else would
    /// throw here.
    /// </summary>
    private Task Ask(IDatabaseClient client, MethodInfo operation) =>
        (Task)operation.Invoke(client, [.. operation.GetParameters().Select(parameter => Something(parameter.ParameterType))])!;
}
