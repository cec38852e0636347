/*
 * Pins down when the hooks of components run and in which order. Each test that looks at hooks
 * builds objects with Diary components, changes them or lets frames pass with Step, and compares
 * the lines written since the last Take. Whole strings are compared, so a hook that runs twice or
 * too early fails as surely as a missing one. The lines are static and outlive a test, which is
 * why the constructor empties them: xunit makes a new instance for each test.
 */
using Engine;

public class LifeCycleTests : EngineTest
{
    public LifeCycleTests() => Diary.Lines.Clear();

    /// <summary>
    /// Switched off before anything is added, so components that join later write nothing until
    /// SetActive(true).
    /// </summary>
    private static GameObject Sleeping(string name, GameObject? parent = null)
    {
        var item = new GameObject(name, parent);
        item.SetActive(false);
        return item;
    }

    [Fact]
    public void A_component_is_created_at_once_and_started_before_its_first_frame()
    {
        new GameObject("a").Add<Diary>();
        Assert.Equal("a created, a enabled", Diary.Take());
        Step();
        Assert.Equal("a started, a frame, a late", Diary.Take());
        Step();
        Assert.Equal("a frame, a late", Diary.Take());
    }

    [Fact]
    public void An_activation_creates_all_it_reaches_before_it_enables_any()
    {
        var panel = Sleeping("panel");
        panel.Add<Diary>();
        // Creation goes by the activity of the object alone, enabling also by IsEnabled: this one
        // is created with the rest but missing among the enabled.
        new GameObject("child", panel).Add<Diary>().IsEnabled = false;
        new GameObject("last", panel).Add<Diary>();
        Assert.Equal("", Diary.Take());
        panel.SetActive(true);
        Assert.Equal("panel created, child created, last created, panel enabled, last enabled", Diary.Take());
    }

    [Fact]
    public void A_panel_that_hides_itself_while_created_still_has_its_children_created()
    {
        var panel = Sleeping("panel");
        var own = panel.Add<Diary>();
        (own.ActAt, own.Act) = ("created", diary => diary.GameObject.SetActive(false));
        new GameObject("child", panel).Add<Diary>();
        panel.SetActive(true);
        Step();
        Assert.Equal("panel created, child created", Diary.Take());
        // Nothing is created twice, so Act doesn't run again and the panel stays visible this
        // time.
        panel.SetActive(true);
        Assert.Equal("panel enabled, child enabled", Diary.Take());
    }

    [Fact]
    public void A_switched_off_component_is_created_but_never_starts()
    {
        var item = Sleeping("a");
        item.Add<Diary>().IsEnabled = false;
        item.SetActive(true);
        Step();
        Assert.Equal("a created", Diary.Take());
        item.Get<Diary>()!.IsEnabled = true;
        Step();
        Assert.Equal("a enabled, a started, a frame, a late", Diary.Take());
    }

    [Fact]
    public void An_object_may_hide_itself_in_its_own_frame_and_starts_only_once()
    {
        var diary = new GameObject("a").Add<Diary>();
        (diary.ActAt, diary.Act) = ("frame", own => own.GameObject.SetActive(false));
        // The first frame hides the object before its late hook, and the second finds it hidden,
        // so neither "late" nor a second "frame" is written.
        Step(2);
        Assert.Equal("a created, a enabled, a started, a frame, a disabled", Diary.Take());
        diary.GameObject.SetActive(true);
        // Without this the next frame would hide the object again before its late hook.
        diary.ActAt = "";
        Step();
        Assert.Equal("a enabled, a frame, a late", Diary.Take());
    }

    [Fact]
    public void Destroyed_means_gone_at_once_for_everybody()
    {
        var parent = new GameObject("parent");
        var child = new GameObject("child", parent);
        // Typed as object, so that Exists is also asked through a reference that doesn't tell it
        // is a component.
        object asInterface = child.Add<Diary>();
        var key = new Dictionary<object, int> { [child] = 1 };
        Step();
        Diary.Take();
        child.Destroy();
        Assert.False(child.Exists());
        Assert.False(asInterface.Exists());
        Assert.Empty(parent.Transform.Children);
        Assert.Null(parent.GetInChildren<Diary>());
        Assert.Empty(Scenes.FindAll<Diary>());
        // Destroying may change neither hash nor equality, or the object couldn't be found as a
        // key any more.
        Assert.Equal(1, key[child]);
        // Searches miss the object at once, but its last hooks wait for the next Step.
        Assert.Equal("", Diary.Take());
        Step();
        Assert.Equal("child disabled, child destroyed", Diary.Take());
        child.Destroy();
        Step();
        Assert.Equal("", Diary.Take());
    }

    [Fact]
    public void Last_hooks_may_still_ask_their_own_components()
    {
        var item = new GameObject("a");
        var first = item.Add<Diary>();
        Diary? found = null;
        (first.ActAt, first.Act) = ("destroyed", own => found = own.Get<Diary>());
        // Runs the last hooks within the call, so no Step is needed before the check.
        item.DestroyNow();
        Assert.Same(first, found);
    }

    [Fact]
    public void A_removed_component_leaves_its_object_alone()
    {
        var item = new GameObject("a");
        item.Add<Diary>().Mark = "1";
        item.Add<Diary>().Mark = "2";
        Step();
        Diary.Take();
        // Get gives the component that joined first, so the one marked 1 goes.
        item.Get<Diary>()!.Remove();
        Assert.Equal("2", item.Get<Diary>()!.Mark);
        Step();
        // The removed one gets no further frame, and its last hooks come after the late hooks of
        // the others.
        Assert.Equal("a2 frame, a2 late, a1 disabled, a1 destroyed", Diary.Take());
        Assert.True(item.Exists());
    }

    [Fact]
    public void A_failing_hook_stops_neither_the_frame_nor_its_object()
    {
        var bad = new GameObject("bad").Add<Diary>();
        (bad.ActAt, bad.Act) = ("frame", _ => throw new InvalidOperationException("on purpose"));
        new GameObject("good").Add<Diary>();
        Step();
        // Drops the first frame, which also holds the created, enabled and started lines.
        Diary.Take();
        Step();
        Assert.Equal("bad frame, good frame, bad late, good late", Diary.Take());
    }

    [Fact]
    public void Templates_never_run()
    {
        var template = new GameObject("t", null, new Transform(), held: false, isTemplate: true);
        template.Add<Diary>();
        new GameObject("inner", template).Add<Diary>();
        template.SetActive(false);
        // Would create the components of an ordinary object; here it writes nothing, though the
        // search below still finds both.
        template.SetActive(true);
        Step();
        Assert.Equal("", Diary.Take());
        Assert.Equal(2, template.GetAllInChildren<Diary>().Length);
    }

    [Fact]
    public void A_closed_scene_takes_its_objects_along_but_not_the_kept_ones()
    {
        var scene = Scenes.Create("map");
        // New objects join the active scene, so this has to come before they are made.
        Scenes.Activate(scene);
        var kept = new GameObject("kept");
        var gone = new GameObject("gone");
        kept.KeepAcrossScenes();
        Scenes.Close(scene);
        Assert.True(kept.Exists());
        Assert.False(gone.Exists());
        Assert.NotEqual(scene, Scenes.Active);
    }

    /// <summary>
    /// Only the frame hook is moved forward; the late hook keeps the order of joining, so "late
    /// late" comes before "early late".
    /// </summary>
    [HookOrder(Frame = -1)]
    private sealed class Early : Diary;

    [Fact]
    public void Hook_order_goes_before_the_order_of_joining()
    {
        new GameObject("late").Add<Diary>();
        new GameObject("early").Add<Early>();
        Step();
        Assert.EndsWith("early frame, late frame, late late, early late", Diary.Take());
    }
}
