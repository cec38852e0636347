/*
 * Checks which mesh a Scatter picks for a camera's distance and how it passes from one to the
 * next. The first test moves the camera and keeps looking until the former mesh is gone. The
 * second fills the tree anew for each case, so that no earlier choice plays a part. MakeMesh gives
 * each form a model of its own, so that forms can be told apart by reference.
 */
using System.Numerics;
using Engine;
using Engine.Pictures;

public sealed class FormChangeTests : EngineTest
{
    [Fact]
    public void A_wood_soon_has_one_form_again()
    {
        var camera = new GameObject("Camera").Add<Camera>();
        camera.Focus = Vector3.UnitZ;
        var (plain, far, near) = (MakeMesh(), MakeMesh(), MakeMesh());
        var wood = new GameObject("Wood").Add<Scatter>();
        wood.Clear(plain, far, near);
        wood.Add(Vector3.Zero, 0, 1, Colour.White);
        foreach (var (place, form) in ((float, Mesh)[])[(5, near), (20, plain), (70, far), (20, plain)])
        {
            camera.Transform.Position = new Vector3(0, 0, place);
            Look();
            // At the first place there was no form before, so nothing is left to fade; each later
            // move keeps the former mesh for a while.
            Assert.Equal((form, place != 5), (wood.Mesh, wood.FormerMesh is not null));
            for (var i = 0; i < 5; i++)
                Look();
            Assert.Null(wood.FormerMesh);
        }

        void Look()
        {
            Step(1, 0.1);
            wood.Prepare(camera);
            wood.MarkSeen();
            camera.MarkDrawn();
        }
    }

    [Fact]
    public void An_old_tree_keeps_its_leaves_from_farther_away()
    {
        var camera = new GameObject("Camera").Add<Camera>();
        var (plain, far, near, middle) = (MakeMesh(), MakeMesh(), MakeMesh(), MakeMesh());
        var tree = new GameObject("Tree").Add<Scatter>();
        tree.Crowns = new CrownReach(5, 20, 50);
        // Scale divides the distance: a tree of scale 2 at 9 m counts as 4.5 m away, within the 5
        // of the near form, while one of scale 1 at 9 m is already plain.
        foreach (var (scale, away, form) in ((float, float, Mesh)[])[(1, 4, near), (1, 9, plain), (2, 9, near), (1, 30, middle), (2, 30, plain), (1, 60, far), (2, 60, middle), (2, 120, far)])
        {
            tree.Clear(plain, far, near, middle);
            tree.Add(Vector3.Zero, 0, scale, Colour.White);
            camera.Transform.Position = new Vector3(0, 0, away);
            tree.Prepare(camera);
            Assert.Same(form, tree.Mesh);
        }
    }

    private static Mesh MakeMesh()
    {
        var model = Definition.Make<Model>("Tree");
        model.shapes.Add(new ModelShape());
        return model.Mesh;
    }
}
