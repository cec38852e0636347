/*
 * Uses reflection to send each client request through a running host and checks which handler it
 * reached. The constructor puts a recording proxy behind the server's message handler properties
 * before the host starts. The proxy logs the handler's name and answers, and the client's callback
 * then logs the response code. Both write to one static list, which is cleared between requests.
 */
using System.Reflection;
using Engine.Net;

namespace Net;

/// <summary>Each request of the client reaches the handler of its name, and its answer comes back.</summary>
public sealed class RequestTests : HostTest
{
    /// <summary>
    /// Static because the proxies and the static Expect callback have no test instance to write to.
    /// </summary>
    private static readonly List<string> handled = [];

    /// <summary>Answers every request with an empty record.</summary>
    public class Answers : DispatchProxy
    {
        public static T Make<T>() where T : class => Create<T, Answers>();

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            handled.Add(method!.Name);
            // Relies on each handler taking its answer callback as the third argument; the
            // callback's first generic argument is the response type, from which a default
            // response is made.
            var answer = (Delegate)arguments![2]!;
            answer.DynamicInvoke(ResponseCode.Success, Activator.CreateInstance(answer.GetType().GenericTypeArguments[0]), null);
            return Task.CompletedTask;
        }
    }

    public RequestTests()
    {
        foreach (var property in typeof(BaseGameNetworkManager).GetProperties())
        {
            // The proxy type is known only at run time, so Make is closed over the property's
            // interface by reflection.
            if (property.Name.EndsWith("MessageHandlers") && property.Name.StartsWith("Server"))
                property.SetValue(Manager, typeof(Answers).GetMethod(nameof(Answers.Make))!.MakeGenericMethod(property.PropertyType).Invoke(null, null));
        }
        StartHost();
        // Drops whatever starting the host has logged, so the first request begins with an empty
        // list.
        handled.Clear();
    }

    /// <summary>
    /// Stands in as the callback for each response type; its parameters must match the callback
    /// delegate or CreateDelegate throws.
    /// </summary>
    private static void Expect<T>(ResponseContext context, ResponseCode code, T response)
    {
        Assert.NotNull(response);
        handled.Add($"{code}");
    }

    [Fact]
    public void Every_request_is_answered_by_its_handler()
    {
        var count = 0;
        foreach (var type in typeof(ClientRequests).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(ClientRequests))))
        {
            var requests = (ClientRequests)Manager.GameObject.Add(type);
            // The bool result and the name prefix pick out the sending methods, and their last
            // parameter is taken to be the callback.
            foreach (var method in type.GetMethods().Where(method => method.ReturnType == typeof(bool) && method.Name.StartsWith("Request")))
            {
                count++;
                var callback = method.GetParameters()[^1].ParameterType;
                var expect = typeof(RequestTests)
                    .GetMethod(nameof(Expect), BindingFlags.NonPublic | BindingFlags.Static)!.MakeGenericMethod(callback.GenericTypeArguments[0]);
                object?[] arguments = [Delegate.CreateDelegate(callback, expect)];
                // A request with two parameters gets a default message before the callback; one
                // with a single parameter gets only the callback.
                if (method.GetParameters().Length == 2)
                    arguments = [Activator.CreateInstance(method.GetParameters()[0].ParameterType), .. arguments];
                Assert.True((bool)method.Invoke(requests, arguments)!, method.Name);
                Step(4);
                // RequestX is expected at HandleRequestX, except for two names that differ between
                // client and server and are mapped here.
                var handler = "Handle" + method.Name.Replace("DestroyEnhancer", "DestroyEnhancerFromItem").Replace("BuyPass", "DailyRewardBuyPass");
                // The order matters too: the handler logs first, and Success follows once the
                // answer has come back to the client.
                Assert.Equal([handler, "Success"], handled);
                handled.Clear();
            }
        }
        // Without this, a reflection filter that matched nothing would let the test pass with no
        // request sent.
        Assert.True(count > 90, $"{count}");
    }

    [Fact]
    public void The_party_leader_is_asked_for_in_vain_without_a_character()
    {
        var answer = Finish(Manager.Client.SendRequestAsync<RequestPartyLeaderIdMessage, ResponsePartyLeaderIdMessage>(500, default));
        Assert.Equal((ResponseCode.Error, UITextKeys.UI_ERROR_NOT_LOGGED_IN), (answer.Code, answer.Response.message));
    }
}
