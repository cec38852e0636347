/*
 * Sets the cost of an engine frame against the same scene drawn by hand through Raylib. Run opens
 * a tiny window, lets Populate build the scene and measures MainLoop.Step for time and for
 * allocated bytes. It then hands the same meshes, places, camera and sun to PlainDrawing and
 * measures its Draw over as many rounds. The window has to be open before PlainDrawing is made,
 * because shaders, meshes and framebuffer belong to its graphics context, and it closes after the
 * last measurement.
 */
using System.Numerics;
using Desktop;
using Engine;
using Engine.Devices;
using Engine.Pictures;
using Raylib_cs;
using Camera = Engine.Pictures.Camera;
using Mesh = Engine.Pictures.Mesh;
using Model = Engine.Pictures.Model;

/// <summary>
/// 100 animated characters on lit ground with shadows, against the same triangles and passes drawn through the drawing
/// library by hand, standing still. Into a tiny picture, so that drawing in software doesn't hide our share.
/// </summary>
public sealed unsafe class CharactersBenchmark : IBenchmark
{
    private const int Count = 100;
    private const int Rounds = 30;

    public string Name => "characters";

    public bool Run()
    {
        MainLoop.Reset();
        Screen.Report(64, 36);
        if (!Window.Open("Benchmark"))
        {
            Console.WriteLine("   needs a screen");
            return false;
        }
        MainLoop.TargetFrameRate = 0;
        Quality.Choose(1);
        var places = Populate(out var body, out var ground, out var camera, out var sun);

        var ours = Measure.Microseconds(() => MainLoop.Step(1 / 60.0), Rounds);
        var bytes = Measure.Bytes(() => MainLoop.Step(1 / 60.0), Rounds);
        // Made after the engine has been measured, so that loading its shaders and meshes falls
        // into neither measurement.
        var plain = new PlainDrawing(body, ground, places, camera, sun);
        var byHand = Measure.Microseconds(plain.Draw, Rounds);
        Window.Close();
        Console.WriteLine($"   {body.IndexCount / 3} triangles each, allocated a frame: {bytes} bytes");
        // Both conditions have to hold: a single byte allocated a frame fails the run, however
        // good the ratio is.
        return Measure.Ratio("a frame", ours, byHand, 1.5) & bytes == 0;
    }

    private static Matrix4x4[] Populate(out Mesh body, out Mesh ground, out Camera camera, out Engine.Transform sun)
    {
        var floor = Definition.Make<Model>("Floor");
        // The middle lies 0.1 below zero, half of the thickness of 0.2, so the top is at height 0,
        // where the characters are put.
        floor.shapes.Add(new ModelShape { size = new Vector3(60, 0.2f, 60), at = new Vector3(0, -0.1f, 0) });
        new GameObject("Floor").Add<ModelView>().Model = floor;
        sun = new GameObject("Sun").Add<Sun>().Transform;
        sun.Euler = new Vector3(46, 35, 0);
        camera = new GameObject("Camera").Add<Camera>();
        camera.Transform.SetPose(new Vector3(0, 8, -14), Angles.FromEuler(28, 0, 0));

        var model = Assets.Load<Model>("Models/CampGuard")!;
        var clip = Assets.Load<AnimationClip>("Animations/Person/Run")!;
        var places = new Matrix4x4[Count];
        for (var i = 0; i < Count; i++)
        {
            var character = new GameObject("Character");
            // Ten rows of ten around the origin, 1.4 apart. Number 37 has column 7 and, by whole
            // division, row 3: x = (7 - 4.5) * 1.4 = 3.5 and z = (3 - 4.5) * 1.4 = -2.1.
            character.Transform.Position = new Vector3(i % 10 - 4.5f, 0, i / 10 - 4.5f) * 1.4f;
            character.Add<ModelView>().Model = model;
            character.Add<ClipPlayer>().Play(clip);
            // Taken after the position is set, since the drawing by hand uses this matrix and not
            // the object.
            places[i] = character.Transform.ToMatrix();
        }
        (body, ground) = (model.Mesh, floor.Mesh);
        return places;
    }

    /// <summary>What one would write with the library alone: a mesh and a material for each call.</summary>
    private sealed class PlainDrawing
    {
        private const int ShadowPixels = 2048;

        /// <summary>
        /// Serves both passes. In the dark one mvp already leads into the sun's view and just
        /// gl_Position counts, as Dark reads none of the outputs. Normals go through matModel
        /// itself, which is right as long as places don't stretch unevenly.
        /// </summary>
        private const string Vertex = """
            #version 330
            in vec3 vertexPosition; in vec3 vertexNormal; in vec4 vertexColor;
            uniform mat4 mvp; uniform mat4 matModel; uniform mat4 toShadow;
            out vec3 normal; out vec4 paint; out vec3 shadow;
            void main()
            {
                vec4 world = matModel * vec4(vertexPosition, 1.0);
                normal = mat3(matModel) * vertexNormal;
                paint = vertexColor;
                shadow = (toShadow * world).xyz;
                gl_Position = mvp * vec4(vertexPosition, 1.0);
            }
            """;

        /// <summary>
        /// Moves the shadow position from -1..1 to the 0..1 of the texture and compares depths.
        /// With at.z = 0.5 a stored 0.5 passes (0.499 is not above it) and the point is lit, while
        /// a stored 0.4 means something nearer to the sun, and just the 0.4 of ambient light is
        /// left. Without the 0.001, rounding would let surfaces shade themselves.
        /// </summary>
        private const string Lit = """
            #version 330
            in vec3 normal; in vec4 paint; in vec3 shadow;
            uniform sampler2D texture1;
            out vec4 result;
            void main()
            {
                vec3 at = shadow * 0.5 + 0.5;
                float lit = step(at.z - 0.001, texture(texture1, at.xy).r);
                result = vec4(paint.rgb * (0.4 + lit * max(dot(normalize(normal), vec3(0.4, 0.8, -0.4)), 0.0)), 1.0);
            }
            """;

        /// <summary>
        /// Writes no colour: the shadow framebuffer has a depth texture alone, and depth is written
        /// without the shader's help.
        /// </summary>
        private const string Dark = """
            #version 330
            void main() { }
            """;

        private readonly Raylib_cs.Mesh body, ground;
        private readonly Raylib_cs.Material lit, dark;
        private readonly Matrix4x4[] places;
        private readonly Matrix4x4 view, projection, toShadow;
        private readonly uint shadows;
        private readonly int shadowPlace;

        public PlainDrawing(Mesh body, Mesh ground, Matrix4x4[] places, Camera camera, Engine.Transform sun)
        {
            // The library's matrices are numbered column by column.
            this.places = Array.ConvertAll(places, Matrix4x4.Transpose);
            (view, projection) = (Matrix4x4.Transpose(camera.ViewMatrix), Matrix4x4.Transpose(camera.ProjectionMatrix));
            // The conjugate of the sun's rotation is its inverse and turns the world into the
            // sun's own axes. The scale then brings 35 units to either side and 200 along the
            // light into -1..1: a point 17.5 units aside lands at 0.5, which Lit reads at 0.75 of
            // the texture. The sun's position plays no part, the box lies around the origin.
            toShadow = Matrix4x4.Transpose(
                Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(sun.Rotation)) * Matrix4x4.CreateScale(1 / 35f, 1 / 35f, 1 / 200f)
            );
            (this.body, this.ground) = (Upload(body), Upload(ground));
            (lit, dark) = (Raylib.LoadMaterialDefault(), Raylib.LoadMaterialDefault());
            lit.Shader = Raylib.LoadShaderFromMemory(Vertex, Lit);
            dark.Shader = Raylib.LoadShaderFromMemory(Vertex, Dark);
            shadowPlace = Raylib.GetShaderLocation(lit.Shader, "toShadow");
            shadows = Rlgl.LoadFramebuffer();
            Rlgl.EnableFramebuffer(shadows);
            // False asks for a texture instead of a renderbuffer, because the lit pass has to
            // sample it.
            var depth = Rlgl.LoadTextureDepth(ShadowPixels, ShadowPixels, false);
            Rlgl.FramebufferAttach(shadows, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
            Rlgl.DisableFramebuffer();
            // Raylib binds the material's map 1 to the sampler named texture1, and that is how Lit
            // gets at the shadow depths.
            lit.Maps[1].Texture = new Texture2D { Id = depth, Width = ShadowPixels, Height = ShadowPixels, Mipmaps = 1 };
        }

        /// <summary>
        /// The shadow pass comes first, since the lit pass reads the depth it leaves. Both targets
        /// are cleared before use, and the viewport has to follow the target: 2048 pixels square
        /// for the shadows, then the size of the screen again.
        /// </summary>
        public void Draw()
        {
            Raylib.BeginDrawing();
            Rlgl.EnableDepthTest();
            Rlgl.EnableBackfaceCulling();
            Rlgl.SetCullFace(0);
            Rlgl.EnableFramebuffer(shadows);
            Rlgl.Viewport(0, 0, ShadowPixels, ShadowPixels);
            Rlgl.ClearScreenBuffers();
            // toShadow holds view and projection in one, so the identity stands in the place of
            // the view.
            Pass(dark, Matrix4x4.Identity, toShadow);
            Rlgl.DisableFramebuffer();
            Rlgl.Viewport(0, 0, Screen.Width, Screen.Height);
            Rlgl.ClearScreenBuffers();
            Raylib.SetShaderValueMatrix(lit.Shader, shadowPlace, toShadow);
            Pass(lit, view, projection);
            Raylib.EndDrawing();
        }

        /// <summary>
        /// Draws the ground and then each character with a call of its own, 101 calls a pass and
        /// 202 a frame. DrawMesh works out mvp from the two matrices set here, so they must be set
        /// before the first call.
        /// </summary>
        private void Pass(Raylib_cs.Material material, Matrix4x4 from, Matrix4x4 to)
        {
            Rlgl.SetMatrixModelView(from);
            Rlgl.SetMatrixProjection(to);
            Raylib.DrawMesh(ground, material, Matrix4x4.Identity);
            foreach (var place in places)
                Raylib.DrawMesh(body, material, place);
        }

        /// <summary>
        /// Copies the engine's vertices, which hold position, normal and colour together, into the
        /// separate arrays that Raylib wants. The arrays must be allocated before they are written,
        /// and the counts given to the constructor set their lengths.
        /// </summary>
        private static Raylib_cs.Mesh Upload(Mesh mesh)
        {
            var copy = new Raylib_cs.Mesh(mesh.VertexCount, mesh.IndexCount / 3);
            copy.AllocVertices();
            copy.AllocNormals();
            copy.AllocColors();
            copy.AllocIndices();
            for (var i = 0; i < mesh.VertexCount; i++)
            {
                copy.VerticesAs<Vector3>()[i] = mesh.Vertices[i].Position;
                copy.NormalsAs<Vector3>()[i] = mesh.Vertices[i].Normal;
                copy.ColorsAs<uint>()[i] = mesh.Vertices[i].Colour;
            }
            // Copies no more than IndexCount entries, as the array may be longer than what is in
            // use. Indices are 16 bits wide, so a mesh can't address more than 65,536 vertices.
            mesh.Indices.AsSpan(0, mesh.IndexCount).CopyTo(copy.IndicesAs<ushort>());
            Raylib.UploadMesh(ref copy, false);
            return copy;
        }
    }
}
