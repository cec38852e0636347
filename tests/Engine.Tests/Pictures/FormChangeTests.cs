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

    private static Mesh MakeMesh()
    {
        var model = Definition.Make<Model>("Tree");
        model.shapes.Add(new ModelShape());
        return model.Mesh;
    }
}
