/*
 * Keeps buffers on the graphics card in step with a DrawList and draws ranges of them. Follow
 * compares versions and then does nothing, patches the changed parts, or rebuilds calls and slices
 * and fills the pieces anew; it must run before Calls is read or Draw is called. Each piece has
 * its own corners and indices, and the slice with the same number says which part of the list lies
 * in it. When a FlatBuffer is collected, its pieces wait in a shared list until FreeForgotten
 * unloads them.
 */
using Engine.Pictures;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>
/// A flat list on the graphics card, copied there only when it has changed. Its corners are numbered with two bytes, so
/// a long list is cut into pieces.
/// </summary>
internal sealed unsafe class FlatBuffer
{
    /// <summary>
    /// Two bytes count from 0 to 65535, which makes 65536 corners for a piece.
    /// </summary>
    private const int MostCorners = ushort.MaxValue + 1;

    private static readonly List<Piece> forgotten = [];

    private readonly List<Piece> pieces = [];
    private readonly List<Call> calls = [];
    /// <summary>
    /// Lies parallel to the list's indices, but its numbers are relative to the first corner of
    /// their piece.
    /// </summary>
    private ushort[] indices = new ushort[1024];
    private readonly List<Slice> slices = [];
    private int version = -1;

    public List<Call> Calls => calls;

    public void Follow(DrawList list)
    {
        // Patching needs the last whole rewrite of the list to have been seen. A failed patch
        // falls through to the rebuild, which overwrites what was half done.
        if (version == list.Version || version >= list.WholeVersion && TryPatch(list))
            return;
        version = list.Version;
        calls.Clear();
        slices.Clear();
        var source = list.Indices;
        if (indices.Length < source.Length)
            indices = new ushort[source.Length + source.Length / 2];
        var (piece, firstCorner, firstIndex, lastCorner) = (0, 0, 0, -1);
        foreach (var batch in list.Batches)
        {
            var start = batch.FirstIndex;
            var end = batch.FirstIndex + batch.IndexCount;
            for (var i = start; i < end; i += 3)
            {
                var highest = Math.Max(source[i], Math.Max(source[i + 1], source[i + 2]));
                // A triangle can't be split between pieces, so the cut falls before the first one
                // that reaches too far: with firstCorner 0, corner 65535 still fits, and 65536
                // starts a new piece at that triangle's lowest corner. Later triangles of the
                // piece must not use a lower one, or the subtraction would wrap.
                if (highest - firstCorner >= MostCorners)
                {
                    // A batch that is cut goes on in the next piece as a second call; this one
                    // gets the triangles before the cut, if there are any.
                    AddCall(piece, batch, start, start - firstIndex, i - start);
                    Upload(piece++, list, firstCorner, lastCorner + 1, firstIndex, i);
                    (start, firstIndex, firstCorner) = (i, i, Math.Min(source[i], Math.Min(source[i + 1], source[i + 2])));
                }
                lastCorner = Math.Max(lastCorner, highest);
                indices[i] = (ushort)(source[i] - firstCorner);
                indices[i + 1] = (ushort)(source[i + 1] - firstCorner);
                indices[i + 2] = (ushort)(source[i + 2] - firstCorner);
            }
            AddCall(piece, batch, start, start - firstIndex, end - start);
        }
        Upload(piece, list, firstCorner, lastCorner + 1, firstIndex, source.Length);
    }

    public void Draw(in Call call) => Draw(call, 0, call.Count);

    /// <summary>So many of its indices, from one of them on.</summary>
    public void Draw(in Call call, int from, int count)
    {
        Rlgl.EnableVertexArray(pieces[call.Piece].Array);
        Rlgl.DrawVertexArrayElements(call.First + from, count, null);
    }

    private bool TryPatch(DrawList list)
    {
        // Changes holds one entry for each version after WholeVersion: at version 7 with
        // WholeVersion 5, the first two have been taken already.
        foreach (var change in list.Changes[(version - list.WholeVersion)..])
        {
            // A change that straddles two pieces, or lies outside them, needs the rebuild.
            var number = slices.FindIndex(slice => slice.Holds(change));
            if (number < 0)
                return false;
            var (piece, slice) = (pieces[number], slices[number]);
            for (var i = change.FirstIndex; i < change.FirstIndex + change.IndexCount; i++)
                indices[i] = (ushort)(list.Indices[i] - slice.FirstCorner);
            Copy(piece, list, change.FirstVertex, change.VertexCount, slice.FirstCorner, change.FirstIndex, change.IndexCount, slice.FirstIndex);
        }
        // Set only when all changes are in. The calls stay as they are, since a patch touches
        // corners and indices alone.
        version = list.Version;
        return true;
    }

    /// <summary>Frees what belonged to lists that are gone; called on the drawing thread.</summary>
    public static void FreeForgotten()
    {
        lock (forgotten)
        {
            foreach (var piece in forgotten)
                piece.Free();
            forgotten.Clear();
        }
    }

    ~FlatBuffer()
    {
        // Finalizers run on a thread of their own, without the OpenGL context, hence only the
        // queue and its lock.
        lock (forgotten)
            forgotten.AddRange(pieces);
    }

    private void AddCall(int piece, in FlatBatch batch, int start, int first, int count)
    {
        if (count > 0)
            calls.Add(new Call(piece, batch.Texture, batch.Clip, first, count) { Start = start });
    }

    private void Upload(int number, DrawList list, int firstCorner, int endCorner, int firstIndex, int endIndex)
    {
        if (endIndex == firstIndex)
            return;
        if (number == pieces.Count)
            pieces.Add(default);
        var (corners, count) = (endCorner - firstCorner, endIndex - firstIndex);
        var piece = pieces[number];
        // A newly added piece has no room, so its buffers are made here, too. A quarter to spare
        // (100 corners get room for 125) lets a growing list keep its buffers for a while.
        if (corners > piece.CornerRoom || count > piece.IndexRoom)
        {
            piece.Free();
            pieces[number] = piece = Piece.Make(corners + corners / 4, count + count / 4);
        }
        slices.Add(new Slice(firstCorner, endCorner, firstIndex, endIndex));
        Copy(piece, list, firstCorner, corners, firstCorner, firstIndex, count, firstIndex);
    }

    private void Copy(in Piece piece, DrawList list, int corner, int corners, int firstCorner, int index, int count, int firstIndex)
    {
        // Else the corners' numbers would stick to whatever is bound.
        Rlgl.DisableVertexArray();
        fixed (FlatVertex* first = &list.Vertices[corner])
            Rlgl.UpdateVertexBuffer(piece.Corners, first, corners * sizeof(FlatVertex), (corner - firstCorner) * sizeof(FlatVertex));
        fixed (ushort* first = &indices[index])
            Rlgl.UpdateVertexBufferElements(piece.Indices, first, count * sizeof(ushort), (index - firstIndex) * sizeof(ushort));
    }

    /// <summary>Neighbouring triangles with one texture.</summary>
    public readonly record struct Call(int Piece, Texture? Texture, Rectangle? Clip, int First, int Count)
    {
        /// <summary>Its first index in the list.</summary>
        public int Start { get; init; }
    }

    /// <summary>What of the list lies in one piece.</summary>
    private readonly record struct Slice(int FirstCorner, int EndCorner, int FirstIndex, int EndIndex)
    {
        public bool Holds(in FlatPart part) =>
            part.FirstVertex >= FirstCorner && part.FirstVertex + part.VertexCount <= EndCorner
            && part.FirstIndex >= FirstIndex && part.FirstIndex + part.IndexCount <= EndIndex;
    }

    private readonly record struct Piece(uint Array, uint Corners, uint Indices, int CornerRoom, int IndexRoom)
    {
        public static Piece Make(int cornerRoom, int indexRoom)
        {
            var array = Rlgl.LoadVertexArray();
            Rlgl.EnableVertexArray(array);
            var corners = Rlgl.LoadVertexBuffer(null, cornerRoom * sizeof(FlatVertex), true);
            // The offsets must match FlatVertex: two floats at 0, two at 8, and four bytes at 16
            // that reach the shader as 0 to 1.
            Rlgl.SetVertexAttribute(0, 2, Rlgl.FLOAT, false, sizeof(FlatVertex), 0);
            Rlgl.SetVertexAttribute(1, 2, Rlgl.FLOAT, false, sizeof(FlatVertex), 8);
            Rlgl.SetVertexAttribute(2, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(FlatVertex), 16);
            for (uint i = 0; i < 3; i++)
                Rlgl.EnableVertexAttribute(i);
            // Made while the array is bound, so that the array remembers it and Draw has nothing
            // else to bind.
            var elements = Rlgl.LoadVertexBufferElement(null, indexRoom * sizeof(ushort), true);
            Rlgl.DisableVertexArray();
            return new Piece(array, corners, elements, cornerRoom, indexRoom);
        }

        public void Free()
        {
            if (Array == 0)
                return;
            Rlgl.UnloadVertexArray(Array);
            Rlgl.UnloadVertexBuffer(Corners);
            Rlgl.UnloadVertexBuffer(Indices);
        }
    }
}
