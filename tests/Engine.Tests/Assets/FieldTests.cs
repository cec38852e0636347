/*
 * Covers the syntax of field values, and what happens to references when objects are varied or
 * copied. Most tests write documents with Open, load them and compare the fields of the sample
 * types; one builds its objects in code to get circles and dictionaries. The common rule is that
 * references within a template or object lead into the new copy, and that fields no document
 * mentions keep their starting values.
 */
using System.Numerics;
using Engine;
using Engine.Pictures;

/// <summary>What can be written into fields, and what becomes of it in copies.</summary>
public sealed class FieldTests : ContentTest
{
    [Fact]
    public void All_kinds_of_fields_are_read_and_all_others_stay_as_the_constructor_left_them()
    {
        Open(
            (
                "Kinds",
                """
                definition SampleKinds
                hidden: 7
                url: "http://here # there"   # under its former name
                content: @Kinds
                days: Monday | Friday
                size: 1 2.5
                turn: 0 90 0
                names: [one, "two, three"]
                spots: [1 2, 3 4]
                amounts: { wood: 3, iron: 4 }
                text: |
                  First line

                    and an indented one
                shape: SampleCircle { radius: 2 }
                more:
                  - SampleCircle { radius: 3 }
                  - SampleSquare
                limit: none
                price: { amount: 2 }
                """
            )
        );
        var kinds = Assets.Load<SampleKinds>("Kinds")!;
        // Three cases: a private field of the base class, a field written under its former name,
        // and one that isn't written. The # within quotes belongs to the text; the one after them
        // begins a comment.
        Assert.Equal((7, "http://here # there", 5), (kinds.Hidden, kinds.apiUrl, kinds.untouched));
        Assert.Same(kinds, kinds.content);
        Assert.Equal(SampleDays.Monday | SampleDays.Friday, kinds.days);
        Assert.Equal(new Vector2(1, 2.5f), kinds.size);
        // A quarter turn about Y carries the Z axis onto X. The distance leaves room for rounding.
        Assert.True(Vector3.Distance(Vector3.UnitX, Vector3.Transform(Vector3.UnitZ, kinds.turn)) < 1e-5f);
        Assert.Equal(["one", "two, three"], kinds.names);
        Assert.Equal([new Vector2(1, 2), new Vector2(3, 4)], kinds.spots);
        Assert.Equal(4, kinds.amounts["iron"]);
        // The common indentation is taken off, the two further spaces and the empty line stay, and
        // no line break is left at the end.
        Assert.Equal("First line\n\n  and an indented one", kinds.text);
        Assert.Equal(2, Assert.IsType<SampleCircle>(kinds.shape).radius);
        Assert.Equal(["SampleCircle", "SampleSquare"], kinds.more.Select(shape => shape.GetType().Name));
        // The field starts at 3, so null shows that "none" was really written into it.
        Assert.Null(kinds.limit);
        Assert.Equal((2, 9), (kinds.price.amount, kinds.price.tax));
        // The field starts out as the shared Usual object. Reading amount: 2 must fill another
        // object that keeps the tax of 9; written in place, it would change Usual for everybody.
        Assert.Equal(1, SamplePrice.Usual.amount);
    }

    [Fact]
    public void A_variant_says_only_how_it_differs()
    {
        Open(
            ("Axe", "definition SampleItem\ntitle: Axe\nsellPrice: 7\ndamage: { min: 1, max: 2 }\n\ndefinition SampleItem Axe_Epic : @Axe\ndamage: { max: 9 }"),
            ("Beast", "template\n+ SampleMonster\n    level: 4\n    body: &Body\n> Body\n  + SampleBody\n    owner: &Beast"),
            ("Bear", "template : @Beast\nlayer: 3\n+ SampleMonster\n    level: 6\n> Paw")
        );
        // Changes only the living Axe. The variant still gets 7, so it is worked out from what the
        // document says.
        Assets.Load<SampleItem>("Axe")!.sellPrice = 100;
        var axe = Assets.Load<SampleItem>("Axe_Epic")!;
        // Nested values are merged too: max becomes 9, while min stays 1 from Axe.
        Assert.Equal(("Axe_Epic", "Axe", 7, 1, 9), (axe.Name, axe.title, axe.sellPrice, axe.damage.min, axe.damage.max));
        var bear = Assets.Load<SampleMonster>("Bear")!.Copy();
        // The two children are Body, which is inherited, and Paw, which Bear adds.
        Assert.Equal(("Bear", 3, 6, 2), (bear.Name, bear.GameObject.Layer, bear.level, bear.Transform.ChildCount));
        // The base document says &Beast, and this must still mean the root although that is now
        // called Bear.
        Assert.Same(bear, bear.body!.owner);
    }

    [Fact]
    public void A_name_means_the_nearest_object_of_that_name()
    {
        Open(
            ("Row", "template\n+ SampleRow\n    label: &Label\n> Label"),
            (
                "List",
                """
                template
                > First : @Row
                > Second
                  + SampleRow
                    label: &Label
                    own: &
                    other: &First/Label
                  > Deep
                    > Label
                """
            )
        );
        var list = Assets.Load<GameObject>("List")!.Copy();
        var rows = list.GetAllInChildren<SampleRow>();
        // Second has no Label directly below it. Its &Label finds the one in Deep, within its own
        // branch, and not the earlier one in First.
        Assert.Equal(["First", "Deep"], rows.Select(row => row.label!.Parent!.GameObject.Name));
        // A lone & means the object that the component sits on.
        Assert.Same(rows[1].GameObject, rows[1].own);
        // A path reaches into the nested template, where a bare name would have found the nearer
        // Label.
        Assert.Same(rows[0].label, rows[1].other);
    }

    [Fact]
    public void Records_are_copied_even_in_circles_and_lists_point_into_the_copy()
    {
        var item = new GameObject("item");
        var row = item.Add<SampleRow>();
        row.record = new SampleRecord { owner = row };
        // A record that leads to itself: copying must remember what it has already copied, or it
        // would never end.
        row.record.next = row.record;
        row.rows = [row];
        row.byRow = new() { [row] = "self" };
        var copy = row.Copy();
        Assert.NotSame(row, copy);
        Assert.NotSame(row.record, copy.record);
        Assert.Same(copy.record, copy.record!.next);
        Assert.Same(copy, copy.record.owner);
        Assert.Same(copy, copy.rows[0]);
        // Keys are redirected like values, and the entry must be found under the new key.
        Assert.Equal("self", copy.byRow[copy]);
        Assert.Null(copy.loading);
    }

    [Fact]
    public void The_copy_of_a_living_model_moves_its_own_bones()
    {
        Open(("Arm", "definition Model\nbones:\n  - { name: Upper, at: 0 1 0 }\n  - { name: Lower, in: Upper, at: 0 2 0 }"));
        var view = new GameObject("arm").Add<ModelView>();
        view.Model = Assets.Load<Model>("Arm");
        // Something extra on a bone, to see later that the copied bone and the one the view finds
        // are the same.
        view.FindBone("Lower")!.GameObject.Add<SampleRow>();
        var copy = view.Copy();
        // One child means Upper was copied only, and not built a second time from the model.
        Assert.Equal(1, copy.Transform.ChildCount);
        Assert.NotSame(view.FindBone("Lower"), copy.FindBone("Lower"));
        Assert.Same(copy.FindBone("Lower"), copy.GameObject.GetInChildren<SampleRow>()!.Transform);
    }

    [Fact]
    public void A_click_that_destroys_its_dialog_is_carried_out_to_the_end()
    {
        Open(
            (
                "Dialog",
                """
                template
                + SampleDialog
                + SampleButton
                    onClick: [&Dialog.Destroy(), &Dialog.Close, &Dialog.Try(4), &Other.Close]
                    onChoose: &Dialog.Try
                > Other
                  + SampleDialog
                """
            )
        );
        var dialog = Assets.Load<SampleDialog>("Dialog")!.Copy();
        var button = dialog.Get<SampleButton>()!;
        var other = dialog.Transform.Find("Other")!.GameObject;
        // Other is gone before the click, so the event has to get past a listener whose object no
        // longer exists.
        other.Destroy();
        button.onClick.Add(() => dialog.calls.Add("code"));
        button.onChoose.Invoke(3);
        button.onClick.Invoke();
        // Destroy comes first in onClick, yet Close, Try and the listener from code still run. Try
        // gets 3 from Invoke in onChoose, but its written 4 in onClick.
        Assert.Equal(["created ", "try 3", "close", "try 4", "code"], dialog.calls);
        Assert.False(dialog.Exists());
    }
}
