/*
 * Checks the two state classes. StateManager calls messages on leaving, entering and processing a
 * state, and StateMachine hands these moments to a controller. In both a change happens only if
 * the states are connected, if one of them is set as an any-state or if everything is connected
 * from the start.
 */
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
        // Changes the state again while Rain is still being entered. The second message for Rain
        // is told all the same, and Snow speaks only at the next Process.
        manager.AddEnterMessage(Weather.Rain, () => manager.Change(Weather.Snow));
        manager.AddEnterMessage(Weather.Rain, () => told.Add("it rains"));
        manager.AddProcess(Weather.Snow, () => told.Add("it snows"));
        // Neither this nor the Process call after it keeps the later change from happening.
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
        // A connection leads one way only: from start to map, not back.
        Assert.False(machine.TryChange("start", null));
        // An any-state can be reached from map and left for start, though neither was connected
        // with it.
        Assert.True(machine.TryChange("error", null) && machine.TryChange("start", null));
    }

    [Fact]
    public void TextsAsStatesBeginWithNone()
    {
        var told = new List<string>();
        var manager = new StateManager<string>(connectAll: false);
        // There is no current state yet, and processing has to bear that.
        manager.Process();
        manager.SetAnyState("a");
        manager.AddEnterMessage("a", () => told.Add("a"));
        manager.Change("b");
        manager.Change("a");
        // Previous is null because the change to "b" was refused, so "a" came straight after no
        // state.
        Assert.Equal(("a", null), (manager.Current, manager.Previous));
        Assert.Equal(["a"], told);
        Assert.False(new StateMachine<string>(false, false).TryChange("a", null));
    }

    [Fact]
    public void TheLastCallbackOfAStateGoesWhateverIsNamed()
    {
        var told = new List<string>();
        var manager = new StateManager<Weather>(connectAll: true);
        CALLBACK second = () => told.Add("second");
        manager.AddEnterMessage(Weather.Rain, () => told.Add("first"));
        manager.AddEnterMessage(Weather.Rain, second);
        manager.RemoveEnterMessage(Weather.Rain, second);
        manager.Change(Weather.Rain);
        // The callback named here is already gone. After this call the change to Rain must tell
        // nothing more.
        manager.RemoveEnterMessage(Weather.Rain, second);
        manager.Change(Weather.Rain);
        Assert.Equal(["first"], told);
    }

    [Fact]
    public void AControllerRunsUntilTheNextOne()
    {
        var machine = new StateMachine<Weather>(true, false);
        var first = new Counter();
        machine.Change(Weather.Rain, first);
        machine.Process();
        // A change without a controller still lets the old one leave, and the Process after it no
        // longer reaches it.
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
