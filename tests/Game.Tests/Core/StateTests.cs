using QEL;

namespace Core;

public class StateTests : GameTest
{
    private enum Weather
    {
        Sun,
        Rain,
        Snow,
    }

    [Fact]
    public void AChangeLeavesAndEnters()
    {
        var told = new List<string>();
        var manager = new StateManager<Weather>(connectAll: true);
        manager.AddLeaveMessage(Weather.Sun, () => told.Add("sun ends"));
        manager.AddEnterMessage(Weather.Rain, () => manager.Change(Weather.Snow));
        manager.AddEnterMessage(Weather.Rain, () => told.Add("it rains"));
        manager.AddProcess(Weather.Snow, () => told.Add("it snows"));
        manager.IsInTransition = true;
        manager.Process();
        manager.Change(Weather.Rain);
        manager.Process();
        Assert.Equal(["sun ends", "it rains", "it snows"], told);
        Assert.Equal((Weather.Snow, Weather.Rain), (manager.Current, manager.Previous));
    }

    [Fact]
    public void OnlyConnectedStatesFollow()
    {
        var machine = new StateMachine<string>(false, false) { Current = "start" };
        machine.Connect("start", "map");
        machine.SetAnyState("error");
        Assert.False(machine.TryChange("end", null));
        Assert.True(machine.TryChange("map", null));
        Assert.False(machine.TryChange("start", null));
        Assert.True(machine.TryChange("error", null) && machine.TryChange("start", null));
    }

    [Fact]
    public void AControllerRunsUntilTheNextOne()
    {
        var machine = new StateMachine<Weather>(true, false);
        var first = new Counter();
        machine.Change(Weather.Rain, first);
        machine.Process();
        machine.Change(Weather.Sun, null);
        machine.Process();
        Assert.Equal("enter update leave", string.Join(' ', first.Told));
    }

    private class Counter : BaseStateController
    {
        public List<string> Told { get; } = [];

        public override void OnEnter() => Told.Add("enter");

        public override void Update() => Told.Add("update");

        public override void OnLeave() => Told.Add("leave");
    }
}
