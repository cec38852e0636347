namespace Core;

public class HookTests
{
    [Fact]
    public void BaseClassesTakePartAndAFailureEndsTheCallOnly()
    {
        var listener = new Derived();
        listener.InvokeInstanceDevExtMethods("Greet", "Ann");
        listener.InvokeInstanceDevExtMethods("greet", "Bob");
        listener.InvokeInstanceDevExtMethods("Break");
        Assert.Equal(["base Ann", "derived Ann", "broken"], listener.Heard);
    }

    private class Base
    {
        public List<string> Heard { get; } = [];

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
            Heard.Add("broken");
            throw new InvalidOperationException("expected here");
        }
    }
}
