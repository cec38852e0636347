/*
 * Collects a record of four-float texels for each thing drawn and sends them to the graphics card
 * as one float texture. A picture starts with Clear, each Add appends records at Count, and Upload
 * follows when all are in; a caller finds a record by the Count from before its Add. A record is a
 * header of three texels, then three matrix rows per bone. The array outlives the picture and only
 * grows, so old values remain beyond Count.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Pictures;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>
/// Colours and matrices of everything in one picture. Shaders look them up by number, so equal things are drawn in
/// one call, however many bones they have.
/// </summary>
internal sealed unsafe class InstanceTexture
{
    /// <summary>
    /// Texels in a row. The array's length has to stay a multiple of this, as whole rows are
    /// uploaded.
    /// </summary>
    private const int Width = 1024;
    /// <summary>
    /// Tint; glow colour with its strength in W; then dissolve, sway, radius and absence.
    /// </summary>
    private const int HeaderSize = 3;
    private const float FlashShare = 0.8f; // to the eye a third

    private Vector4[] texels = new Vector4[Width * 16];
    private int height;
    private SmallPlantsInTheWay inTheWay;

    public uint Id { get; private set; }

    /// <summary>
    /// Counted in texels, not in things.
    /// </summary>
    public int Count { get; private set; }

    /// <summary>
    /// One bone takes 6 texels, twenty take 63.
    /// </summary>
    public static int SizeOf(int bones) => HeaderSize + 3 * bones;

    /// <summary>Begins another picture.</summary>
    public void Clear(Camera camera) => (Count, inTheWay) = (0, new(camera));

    public void Add(View view, Mesh mesh, float change = 0)
    {
        if (view is ManyView many)
        {
            // Instances are copied as they lie in memory, so for a Scatter their layout must match
            // a record with one bone.
            var source = MemoryMarshal.Cast<Instance, Vector4>(many.Instances);
            var start = Count;
            source.CopyTo(Take(source.Length));
            if (many is Scatter)
            {
                // Starts at the third header texel and steps from record to record. Those with
                // something in W get no change; W itself is left alone.
                for (var i = start + 2; i < Count; i += SizeOf(1))
                    (texels[i].X, texels[i].Y, texels[i].Z) = (texels[i].W > 0 ? 0 : change, mesh.Sway, mesh.Radius);
                // One test for the whole group spares looking at each plant when none can be near.
                if (inTheWay.IsNear(many.Centre, many.Radius))
                    Shrink(start, mesh);
            }
            return;
        }
        var target = Take(SizeOf(mesh.BoneCount));
        var material = view.Material;
        target[0] = material.tint.ToLight();
        target[1] = material.glowColour.ToLight() with { W = material.glow };
        // A share of its own light, so that its shape and colours stay. It is over sooner than the glow, which fades.
        if (view.Flashing is > 0 and var flash)
        {
            // At a flash of 0.5 the tint grows by a tenth, 0.125 times 0.8, while the glow falls
            // to a quarter. Alpha is kept.
            target[0] *= new Vector4(new Vector3(1 + flash * flash * flash * FlashShare), 1);
            target[1].W *= flash * flash;
        }
        target[2] = new Vector4(change != 0 ? change : material.dissolve, mesh.Sway, mesh.Radius, view.IsTranslucent ? 0 : view.Absence);
        // The record was sized by the mesh, so the bones may be written only if their number
        // agrees.
        if (view is ModelView { Model: { } model } shown && shown.Bones.Length == mesh.BoneCount)
        {
            var rest = model.Skeleton.Rest;
            // Models with bones use the place of the sway to say whether they have wings.
            target[2].Y = model.Skeleton.HasWings ? 1 : 0;
            for (var i = 0; i < rest.Length; i++)
                Place(target[(HeaderSize + 3 * i)..], shown.Bones[i], rest[i]);
        }
        else if (view.IsInWorld)
        {
            (target[HeaderSize], target[HeaderSize + 1], target[HeaderSize + 2]) = (Vector4.UnitX, Vector4.UnitY, Vector4.UnitZ);
        }
        else
        {
            Place(target[HeaderSize..], view.Transform, default);
            if (mesh is { BoneCount: 1, Sway: > 0 })
                Shrink(Count - target.Length, mesh);
        }
    }

    /// <summary>
    /// A view into the current array, to be used before another Add, which may replace that array.
    /// </summary>
    public ReadOnlySpan<Vector4> Rows(int first, int count) => texels.AsSpan(first, count);

    public void Upload()
    {
        // Rounds up: 1025 texels need two rows.
        var rows = (Count + Width - 1) / Width;
        if (rows == 0)
            return;
        fixed (Vector4* first = texels)
        {
            if (rows > height)
            {
                if (Id != 0)
                    Rlgl.UnloadTexture(Id);
                // Takes the array's full capacity, so later pictures can grow a while without a
                // new texture. Id changes here, so it should be read after Upload.
                height = texels.Length / Width;
                Id = Rlgl.LoadTexture(first, Width, height, PixelFormat.UncompressedR32G32B32A32, 1);
                return;
            }
            Rlgl.UpdateTexture(Id, 0, 0, Width, rows, PixelFormat.UncompressedR32G32B32A32, first);
        }
    }

    /// <summary>
    /// Expects records of one bone each from first up to Count.
    /// </summary>
    private void Shrink(int first, Mesh mesh)
    {
        for (var i = first; i < Count; i += SizeOf(1))
        {
            var (x, y, z) = (texels[i + HeaderSize], texels[i + HeaderSize + 1], texels[i + HeaderSize + 2]);
            // The position lies in the W of the three rows, and the length of a row gives the
            // scale by which the radius grows.
            var left = inTheWay.FindSize(new Vector3(x.W, y.W, z.W), mesh.Radius * y.AsVector3().Length(), mesh.Sway > 0);
            if (left == 1)
                continue;
            texels[i + 2].Y *= left; // it sways less, too
            // The 1 keeps the position, so a plant shrinks towards its own origin and not towards
            // that of the world.
            var smaller = new Vector4(left, left, left, 1);
            (texels[i + HeaderSize], texels[i + HeaderSize + 1], texels[i + HeaderSize + 2]) = (x * smaller, y * smaller, z * smaller);
        }
    }

    private Span<Vector4> Take(int size)
    {
        // Powers of two from 16384 up remain multiples of Width: one texel more gives 32768. Spans
        // taken earlier still point to the old array.
        if (Count + size > texels.Length)
            Array.Resize(ref texels, (int)BitOperations.RoundUpToPowerOf2((uint)(Count + size)));
        Count += size;
        return texels.AsSpan(Count - size, size);
    }

    // The rows of the matrix that takes a point of the model at rest to the world.
    private static void Place(Span<Vector4> rows, Transform transform, Vector3 rest)
    {
        var position = transform.Position;
        var turn = Matrix4x4.CreateFromQuaternion(transform.Rotation);
        var scale = transform.Scale;
        // Numerics multiplies row vectors, so the columns of its matrix become the rows here.
        var x = new Vector3(turn.M11, turn.M21, turn.M31) * scale;
        var y = new Vector3(turn.M12, turn.M22, turn.M32) * scale;
        var z = new Vector3(turn.M13, turn.M23, turn.M33) * scale;
        // Subtracting the turned rest point makes it land exactly on the bone's position. Unturned
        // and unscaled, a bone resting at height 1 and now at 1.5 gets 0.5 in the second row.
        rows[0] = new Vector4(x, position.X - Vector3.Dot(x, rest));
        rows[1] = new Vector4(y, position.Y - Vector3.Dot(y, rest));
        rows[2] = new Vector4(z, position.Z - Vector3.Dot(z, rest));
    }
}
