/*
 * Checks the calling of methods by the name in their DevExtMethods attribute. One way runs every
 * match on the same object and survives exceptions; the other hands the result of each method to
 * the next.
 */
namespace Core;

public class HookTests
{
    [Fact]
    public void BaseClassesTakePartAndAFailureEndsTheCallOnly()
    {
        var listener = new Derived();
        listener.InvokeInstanceDevExtMethods("Greet", "Ann");
        // Names are case-sensitive: "greet" matches no method, and Bob is never heard.
        listener.InvokeInstanceDevExtMethods("greet", "Bob");
        listener.InvokeInstanceDevExtMethods("Break");
        Assert.Equal(["base Ann", "derived Ann", "broken"], listener.Heard);
    }

    [Fact]
    public void EachMethodRunsOnWhatTheLastReturned()
    {
        var first = new Link(0);
        // Both methods add 1, the second to what the first returned, so 0 becomes 2.
        Assert.Equal(2, first.InvokeInstanceDevExtMethodsLoopItself("Next", 1)?.Number);
        // Same rather than Equal, because records with equal values are equal and a copy would
        // pass unnoticed.
        Assert.Same(first, first.InvokeInstanceDevExtMethodsLoopItself("Other"));
    }

    private sealed record Link(int Number)
    {
        [DevExtMethods("Next")]
        private Link Add(int amount) => new(Number + amount);

        [DevExtMethods("Next")]
        private Link AddAgain(int amount) => new(Number + amount);
    }

    private class Base
    {
        public List<string> Heard { get; } = [];

        /// <summary>
        /// Reflection on Derived does not return private methods of its base, so this one is found
        /// only if the base type is searched too.
        /// </summary>
        [DevExtMethods("Greet")]
        private void Hear(string name) => Heard.Add("base " + name);
    }

    private class Derived : Base
    {
        [DevExtMethods("Greet")]
        protected void HearToo(string name) => Heard.Add("derived " + name);

        [DevExtMethods("Break")]
        protected void Fail()
        {
            // Noted before throwing, as proof that the method ran although its exception does not
            // reach the caller.
            Heard.Add("broken");
            throw new InvalidOperationException("expected here");
        }
    }
}
