/*
 * Reads the content folder that lies beside the test binaries and checks how definitions,
 * templates and scenes become objects. Most expected values stand in those documents, so a change
 * there must be matched here. Load gives the one shared object for an address, Copy makes
 * independent ones from it, and Scenes.Open builds a whole scene of them.
 */
using System.Numerics;
using Engine;

public class DocumentTests : EngineTest
{
    /// <summary>
    /// The constructor of EngineTest has run by now, so the folder is opened in a main loop that
    /// was just reset.
    /// </summary>
    public DocumentTests() => Assets.Open(Path.Combine(AppContext.BaseDirectory, "Assets", "content"));

    [Fact]
    public void Definitions_refer_to_each_other_in_circles_and_are_one_object_each()
    {
        var iron = Assets.Load<SampleItem>("Items/IronSword")!;
        var steel = Assets.Load<SampleItem>("Items/SteelSword")!;
        // Weight shows a private field that was filled through its Authored mark.
        Assert.Equal(("Iron sword", 5, 2.5f), (iron.title, iron.sellPrice, iron.Weight));
        Assert.Equal(("Physical", 10f, 12.5f), (iron.damage.element, iron.damage.min, iron.damage.max));
        Assert.Equal("Steel sword, {0} damage", steel.title);
        Assert.Same(steel, iron.reforge[0].item);
        // The second entry points back at the sword that holds it, and the steel sword leads to it
        // again through its weapon type. All of them must be the same object.
        Assert.Same(iron, iron.reforge[1].item);
        Assert.Equal(10, iron.reforge[1].price);
        Assert.Same(iron, steel.weaponType!.usual);
        Assert.Equal([iron, steel], Assets.LoadAll<SampleItem>("weapons"));
        Assets.Release("Items/IronSword");
        // iron is still held here, so releasing the address doesn't lead to a second object.
        Assert.Same(iron, Assets.Load<SampleItem>("Items/IronSword"));
    }

    [Fact]
    public void A_copy_points_into_itself_and_keeps_what_lies_outside()
    {
        var template = Assets.Load<SampleMonster>("Wolf")!;
        var copy = template.GameObject.Copy(position: new Vector3(1, 2, 3));
        var monster = copy.Get<SampleMonster>()!;
        Assert.Equal(("Wolf", 18, "Beast", 3), (copy.Name, copy.Layer, copy.Tag, monster.level));
        Assert.NotSame(template.body, monster.body);
        Assert.Same(copy, monster.body!.GameObject.Transform.Parent!.GameObject);
        Assert.Same(monster, monster.body.owner);
        // The drops are a definition outside the template, so the copy shares them, while body,
        // hands and head are redirected to its own parts.
        Assert.Same(template.drops, monster.drops);
        Assert.Equal(["Left", "Right"], monster.hands.Select(hand => hand.GameObject.Name));
        Assert.True(monster.hands.All(hand => hand.IsWithin(copy.Transform)));
        // The copy stands at (1, 2, 3), which leaves (0, 0.9, 0.6) as the way from its root to the
        // head.
        Assert.Equal(new Vector3(1, 2.9f, 3.6f), monster.head!.Position);
    }

    [Fact]
    public void What_was_written_to_a_template_or_live_object_shows_in_its_copies_but_run_time_state_does_not()
    {
        var template = Assets.Load<SampleMonster>("Wolf")!;
        (template.level, template.hits) = (8, 4);
        var first = template.GameObject.Copy(active: false).Get<SampleMonster>()!;
        // The level written to the template is copied, but hits is marked RunTime and begins at 0
        // instead of 4.
        Assert.Equal((8, 0), (first.level, first.hits));
        first.level = 12;
        var second = first.GameObject.Copy().Get<SampleMonster>()!;
        Assert.Equal(12, second.level);
        Assert.NotSame(first.hands, second.hands);
        // The second copy is made without saying active, so it takes over the inactive state of
        // the first.
        Assert.False(second.GameObject.ActiveSelf);
    }

    [Fact]
    public void Nested_templates_take_overrides_and_bind_events()
    {
        var popup = Assets.Load<GameObject>("Popup")!.Copy();
        var dialog = popup.Get<SampleDialog>()!;
        var ok = dialog.ok!;
        var cancel = popup.Transform.Find("Cancel")!.GameObject.Get<SampleButton>()!;
        // The text of the nested button is overridden to "Yes" for one use only.
        Assert.Equal(("Yes", "Button"), (ok.text, cancel.text));
        Assert.NotNull(ok.Transform.Find("Label"));
        Assert.Equal(new Vector3(0, -2, 0), ok.Transform.LocalPosition);

        var added = 0;
        Action count = () => added++;
        ok.onClick.Add(() => added += 100);
        // Set throws out the listener that adds 100, and AddOnce sees that count is already there.
        // The first Invoke therefore adds 1, and after RemoveAll the second adds nothing.
        ok.onClick.Set(count);
        ok.onClick.AddOnce(count);
        ok.onClick.Invoke();
        ok.onClick.RemoveAll();
        ok.onClick.Invoke();
        ok.onChoose.Invoke(3);
        cancel.onClick.Invoke();
        Assert.Equal(1, added);
        Assert.True(popup.Transform.Find("Hint")!.GameObject.ActiveSelf);
        // Both clicks on ok call Close, so RemoveAll spares the listeners from the document. The 7
        // comes from there too, since no code here passes it.
        Assert.Equal(["created Are you sure?", "close", "close", "choose 3", "choose 7", "close"], dialog.calls);
    }

    [Fact]
    public void A_scene_opens_with_overrides_and_fixed_place_numbers()
    {
        var scene = Scenes.Open("Meadow")!;
        Assert.Same(scene, Scenes.Active);
        Assert.Equal(["Camp", "Wolf1"], scene.Objects.Select(item => item.Name));
        var wolves = Scenes.FindAll<SampleMonster>();
        Assert.Equal([9, 3], wolves.Select(wolf => wolf.level));
        Assert.Equal(new Vector3(10, 0, 0), wolves[0].Transform.Position);
        var numbers = wolves.Select(wolf => wolf.GameObject.PlaceNumber).ToArray();
        Assert.DoesNotContain(0u, numbers);
        // Closed first, so that FindAll sees only the wolves of the second opening; their numbers
        // must be the same as before.
        Scenes.Close(scene);
        Scenes.Open("Meadow");
        Assert.Equal(numbers, Scenes.FindAll<SampleMonster>().Select(wolf => wolf.GameObject.PlaceNumber));
        // A name that no scene has gives null and doesn't throw.
        Assert.Null(Scenes.Open("Medow"));
    }
}
