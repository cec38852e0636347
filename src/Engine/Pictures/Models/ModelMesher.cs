/*
 * Builds one mesh of a model at one level of detail. Make picks the shapes, and Add turns each
 * into a Solid, refines it once and then sets it down for each copy and mirrored side. AddSolid
 * paints the corners and ties them to bones, while AddModel takes them from the finished mesh of a
 * nested model. Both append to the same vertices and indices, in the model's space with its bones
 * at rest, and at the end the indices are sorted by how many bones they need. The lists aren't
 * emptied, so an instance is good for one call of Make.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Pictures;

/// <summary>Turns a model's shapes into triangles that its bones carry; fewer of them for what is only seen from far away.</summary>
internal sealed class ModelMesher(Model model, MeshDetail detail)
{
    private const float Wholeness = 1.8f; // how far a crown is lit as one thing, beside each of its parts

    private const float Snowy = 0.85f; // how light a cover is if it's snow
    private const float Ripeness = 0.13f; // by which one part of a crown is ahead of the others
    /// <summary>
    /// 65535 - 9000 = 56535 corners, beyond which nothing more is made in its fine form.
    /// </summary>
    private const int Room = ushort.MaxValue - 9000; // fine leaves need the rest

    // All over a rock with snow on it. By its blue the shader knows it, and leaves it on what looks up.
    private static readonly Colour snowed = Colour.Parse("#c2d4e1"); // the lightest side must not lose its hue

    /// <summary>
    /// Relies on the order of MeshDetail: Middle and Far come last, so whatever is put behind them
    /// counts as far, too.
    /// </summary>
    private readonly bool isFar = detail >= MeshDetail.Middle;
    private readonly MeshDetail plainer = detail == MeshDetail.Middle ? MeshDetail.Far : detail; // only crowns know what is between
    private readonly List<MeshVertex> vertices = [];
    private readonly List<ushort> indices = [];
    /// <summary>
    /// Begins the wrong way round, so that the first point measured sets both corners of the box.
    /// </summary>
    private Vector3 least = new(float.MaxValue);
    private Vector3 most = new(float.MinValue);
    private bool hasStrays;
    private Hide? hide;
    private readonly Skeleton skeleton = model.Skeleton;
    private readonly Vector3? crown = FindCrown(model);
    private readonly CrownParts parts = new(model);

    // Nobody sees from afar what is smaller. Trees are seen from nearer than that.
    private readonly float smallest = detail < MeshDetail.Middle || model.Sway > 0 ? 0 : FindReach(model) * 0.05f;

    public Mesh Make()
    {
        foreach (var shape in model.AllShapes)
        {
            // Solid takes what isn't leafy, Near and Plain take everything, and Far drops what is
            // marked small. Middle drops it as well, except for the crown: a small twig that rises
            // is in Middle and gone in Far.
            if (detail == MeshDetail.Solid ? !shape.IsLeafy : !isFar || !shape.isSmall || detail == MeshDetail.Middle && IsOfCrown(shape))
                Add(shape);
        }
        // Has to wait until all shapes are in, because it needs the bones of every corner.
        var sorted = SortByBones(out var bending);
        var mesh = new Mesh { Name = model.Name, BoneCount = skeleton.Count, Sway = model.Sway, BendingCount = bending, Crown = parts.ToRows() };
        mesh.Set([.. vertices], sorted);
        if (hasStrays)
            mesh.Bound(least, most);
        return mesh;
    }

    // Twigs that hang from it, and boughs; but no roots.
    private static bool IsOfCrown(ModelShape shape) =>
        shape.kind == ShapeKind.Leaves || shape.kind == ShapeKind.Tube && shape.grown && shape.rings[^1].Centre.Y > shape.rings[0].Centre.Y;

    // Most triangles follow a single bone, which costs half as much to work out.
    private ushort[] SortByBones(out int bending)
    {
        // Bending triangles fill the array from the front and the others from the back, so one
        // number divides them. If only the second of three bends, it takes places 0 to 2, the
        // third 3 to 5 and the first 6 to 8, and bending is 3. The corners within a triangle keep
        // their order, or it would face the other way.
        var sorted = new ushort[indices.Count];
        var (front, back) = (0, indices.Count);
        for (var i = 0; i < indices.Count; i += 3)
        {
            // With a single bone nothing can bend. BoneB and Blend then hold marks for bark and
            // crown, which mustn't be taken for a second bone.
            var isBending = skeleton.Count > 1 && (vertices[indices[i]].IsBending || vertices[indices[i + 1]].IsBending || vertices[indices[i + 2]].IsBending);
            var at = isBending ? front : back - 3;
            (sorted[at], sorted[at + 1], sorted[at + 2]) = (indices[i], indices[i + 1], indices[i + 2]);
            (front, back) = isBending ? (front + 3, back) : (front, back - 3);
        }
        bending = front;
        return sorted;
    }

    private void Add(ModelShape shape)
    {
        var chain = FindBones(shape.on);
        var (place, step) = (PlaceOf(shape), StepOf(shape));
        // Kinds without a solid of their own, such as Model, give null, and that is what leads to
        // AddModel below.
        var solid = shape.kind switch
        {
            ShapeKind.Box => Solid.Box(shape, isFar ? 0 : shape.bevel),
            ShapeKind.Ball => Solid.Ball(shape, isFar ? shape.detail - 1 : shape.detail),
            ShapeKind.Tube => Solid.Tube(shape, plainer, model.AllShapes),
            ShapeKind.Sheet => Solid.Sheet(shape),
            ShapeKind.Rock => BrokenRock.Make(shape, plainer),
            ShapeKind.Leaves when shape.isAiry => HangingTwigs.Make(shape, detail),
            ShapeKind.Leaves when shape.Hangs => HangingLeaves.Make(shape, detail, model.AllShapes),
            ShapeKind.Leaves => CrownLobe.Make(shape, detail, model.AllShapes),
            ShapeKind.Boughs => FirBoughs.Make(shape, detail),
            ShapeKind.Fronds => FernFronds.Make(shape, plainer),
            ShapeKind.Ivy => IvyLeaves.Make(shape, plainer),
            ShapeKind.Sprigs => SprigCushion.Make(shape, plainer),
            _ => null,
        };
        // A null solid compares as false, so a nested model is not dropped for its size.
        if (smallest > 0 && solid?.Size < smallest)
            return;
        // From here to the copies the solid is changed in its own space, once for all copies and
        // both sides. Several steps put another solid in its place, so each works on what the one
        // before it left, and moving one changes what the later ones see.
        if (OldBone.Is(shape))
            OldBone.Age(shape, solid!);
        if (Hide.IsOn(shape))
            (hide ??= new Hide(model.AllShapes, FindColour, plainer == MeshDetail.Far)).Stretch(shape, solid!);
        if (Coat.IsOn(shape))
            solid = Coat.Lay(shape, solid!, isFar);
        if (Strands.AreOf(shape))
            Strands.Comb(shape, solid!);
        if (Crystal.Is(shape) && !isFar)
            solid = Crystal.Cut(solid!);
        if (Icicle.Is(shape))
            Icicle.Freeze(solid!);
        // The transposed rotation is its inverse, so Handiwork is told which way is up as seen
        // from the turned shape. If the fine form has no room, the solid stays as it is.
        if (detail == MeshDetail.Near && Handiwork.Shows(shape) && Handiwork.Make(shape, solid!, Vector3.TransformNormal(Vector3.UnitY, Matrix4x4.Transpose(place)), model.AllShapes) is var fine && HasRoom(fine, shape))
            solid = fine;
        if (solid is not null && Plaster.IsOn(shape))
            solid.Nook = Plaster.Nook; // from all distances, or a house would turn light as one comes near
        // No copies still means one, and a pair doubles them: three copies of a pair are set down
        // six times.
        for (var copy = 0; copy < Math.Max(1, shape.copies); copy++)
        {
            for (var side = 0; side < (shape.pair ? 2 : 1); side++)
            {
                var bones = side == 0 ? chain : Array.ConvertAll(chain, bone => skeleton.Opposite[bone]);
                // A nested model is scaled before it is placed, and hangs on the first bone of the
                // chain alone. One that names itself is passed over, because its mesh would be
                // needed to make its mesh.
                if (solid is not null)
                    AddSolid(solid, shape, place, bones, side == 1, copy);
                else if (shape.of is not null && shape.of != model)
                    AddModel(shape.of, Matrix4x4.CreateScale(shape.size) * place, bones[0], side == 1);
            }
            // The step is applied after the place, thus in the model's space, and adds up: with a
            // step of 1 along X and no spin, copies stand at 0, 1 and 2 from the first.
            place *= step;
        }
    }

    // The leaves among which a fruit hangs.
    private ModelShape? FindBearer(ModelShape shape, Vector3 place)
    {
        if (crown is null || model.Sway <= 0 || shape.glow > 0 || !CrownParts.IsFruit(shape))
            return null;
        // Only leaves that are there once can bear it, since 'at' tells where just the first copy
        // is. If all have copies, the result is null and the fruit stays where it was put.
        var lobe = model.AllShapes.Where(lobe => lobe.kind == ShapeKind.Leaves && lobe.copies <= 1).MinBy(lobe => Vector3.DistanceSquared(lobe.at, place));
        return lobe is not null && OpenLobe.Suits(lobe, model.AllShapes) ? lobe : null;
    }

    // Walls have very many stones.
    private bool HasRoom(Solid fine, ModelShape shape) => HasRoom(fine.Faces.Count * 4 * Math.Max(1, shape.copies) * (shape.pair ? 2 : 1));

    /// <summary>
    /// The plain mesh is counted in full, to keep space for shapes that are still to come. With
    /// 30000 corners made and a plain mesh of 10000, at most 16534 more are let in. Ask this for
    /// Near only: while the plain mesh is being made, model.Mesh would begin it again.
    /// </summary>
    private bool HasRoom(int corners) => vertices.Count + corners + model.Mesh.VertexCount < Room;

    public static Matrix4x4 PlaceOf(ModelShape shape)
    {
        var place = Matrix4x4.CreateFromQuaternion(Angles.FromEuler(shape.turn));
        place.Translation = shape.at;
        return place;
    }

    /// <summary>From one copy to the next.</summary>
    public static Matrix4x4 StepOf(ModelShape shape) =>
        Matrix4x4.CreateTranslation(-shape.about)
            * Matrix4x4.CreateFromQuaternion(Angles.FromEuler(shape.spin))
            * Matrix4x4.CreateTranslation(shape.about + shape.step);

    private static float FindReach(Model model)
    {
        // The joint furthest from the origin tells the size of a body. If all joints lie at the
        // origin, as with a lone root there, the radius of the plain mesh has to do.
        var reach = 0f;
        foreach (var joint in model.Skeleton.Rest)
            reach = Math.Max(reach, joint.Length());
        return reach > 0 ? reach : model.Mesh.Radius;
    }

    // A wrong name was reported by the content check; here it shows as a loud colour.
    private Colour FindColour(string name) => model.FindColour(name) ?? new Colour(1, 0, 1);

    private int[] FindBones(string names)
    {
        // No name means the root, and so does a name that isn't found, for which Find gives less
        // than zero.
        if (names.Length == 0)
            return [0];
        var found = names.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return Array.ConvertAll(found, name => Math.Max(0, skeleton.Find(name)));
    }

    private void AddSolid(Solid solid, ModelShape shape, Matrix4x4 place, int[] bones, bool mirrored, int copy)
    {
        // A fruit is moved to where its leaves are, and further down gets the crown mark of their
        // place instead of its own.
        var bearer = FindBearer(shape, place.Translation);
        if (bearer is not null)
            place.Translation = OpenLobe.Bear(bearer, place.Translation);
        var points = new Vector3[solid.Points.Count];
        var (low, high) = (float.MaxValue, float.MinValue);
        for (var i = 0; i < points.Length; i++)
        {
            // The copy is the seed, so copies are rough in different ways while both sides of a
            // pair match. Low and high are taken before the shape is turned: its top stays its top
            // even if it lies on its side.
            var point = solid.Points[i];
            if (shape.rough > 0)
                point += Noise(point, copy) * (shape.rough * solid.Roughness);
            (low, high) = (Math.Min(low, point.Y), Math.Max(high, point.Y));
            points[i] = Vector3.Transform(point, place);
            if (mirrored)
                points[i].X = -points[i].X;
        }
        var colour = FindColour(shape.colour);
        var top = shape.top.Length == 0 ? colour : FindColour(shape.top);
        var below = shape.below.Length == 0 ? colour : FindColour(shape.below);
        var cover = shape.cover.Length == 0 ? colour : FindColour(shape.cover);
        var isSnow = shape.kind == ShapeKind.Rock && shape.cover.Length > 0 && cover.G > Snowy;
        var isFrosted = shape.kind == ShapeKind.Boughs && top.G > Snowy;
        var drape = shape.drape.Length == 0 ? -1 : FindBones(shape.drape)[0];
        // Leaves and the like bring normals, which are bent outwards from the crown; rounded
        // solids bring theirs, which are only turned; smooth ones get an average of their faces.
        // Null means flat, with the normal of each face. Shapes of kind Leaves mustn't end up with
        // null, because Emit reads their normals for the light in the crown.
        var normals = solid.Normals.Count > 0 ? TurnNormals(solid, points, place, mirrored, shape.isAiry ? 1 : shape.Hangs ? Wholeness : 0.6f)
            : solid.Rounded.Count > 0 ? solid.Rounded.ConvertAll(way => Vector3.TransformNormal(way, place) * (mirrored ? new Vector3(-1, 1, 1) : Vector3.One)).ToArray()
            : shape.smooth || Bark.IsRound(shape) ? SmoothNormals(solid, points, mirrored) : null;
        var mark = parts.MarkOf(shape, bearer is null ? place : PlaceOf(bearer), mirrored);
        // Points from Strays on don't count for the bounds, and where there is a Frame it counts
        // instead of all points. One such solid makes Make use the measured box, which is why the
        // others are measured, too.
        hasStrays |= solid.Strays < points.Length || solid.Frame.Count > 0;
        foreach (var point in solid.Frame)
            Measure(Vector3.Transform(point, place) * (mirrored ? new Vector3(-1, 1, 1) : Vector3.One));
        var isCrown = shape.kind == ShapeKind.Leaves;
        var ripe = isCrown ? Noise(shape.at, 11).X * Ripeness : 0;
        var isWood = shape.kind == ShapeKind.Tube && shape.grown;
        var isLying = isWood && skeleton.Count == 1 && Lies(shape);
        var folds = isWood && skeleton.Count == 1 ? Bark.FoldsOf(shape) : 0;
        var isBlock = shape.kind is ShapeKind.Box or ShapeKind.Tube && !shape.laid && WornStone.IsHewn(shape); // a large one without planes would be of plaster
        // Holds the index plus one, so that zero means not made yet. A shared corner keeps the
        // shade and colour of the first face that asked for it. Without this array each face gets
        // corners of its own, as flat normals need.
        var known = solid.Normals.Count + solid.Rounded.Count > 0 ? new int[points.Length] : null; // leaves and stones share their corners: there are thousands
        foreach (var face in solid.Faces)
        {
            // Mirroring turns a face inside out, so its corners are taken the other way round.
            var turned = mirrored ? face.Turned : face;
            var normal = turned.Normal(points);
            // A face without area has no direction, and normalizing it would give no number.
            if (normal.LengthSquared() < 1e-14f)
                continue;
            normal = Vector3.Normalize(normal);
            // With a mottle of 0.1 faces are between 0.9 and 1.1 times as light. A solid of one
            // tone asks at its first point for all faces.
            var shade = 1 + Noise(solid.IsOfOneTone ? solid.Points[0] : face.Middle(solid.Points), copy + 7).X * shape.mottle;
            var own = face.Colour is null ? colour : FindColour(face.Colour);
            var isSeam = folds > 0 && Bark.IsSeam(solid, face);
            var (a, b, c) = (Emit(turned.A), Emit(turned.B), Emit(turned.C));
            AddTriangle(a, b, c);
            if (!turned.IsTriangle)
                AddTriangle(a, c, Emit(turned.D));

            [MethodImpl(MethodImplOptions.AggressiveOptimization)]
            int Emit(int i)
            {
                if (known is not null && known[i] > 0)
                    return known[i] - 1;
                // Zero at the foot and one at the top, unless the solid has its own Tops: between
                // 0 and 2, a point at 0.5 gets 0.25. A flat solid would divide by zero.
                var share = solid.Tops.Count > 0 ? solid.Tops[i] : high - low < 1e-5f ? 0 : (solid.Points[i].Y - low) / (high - low);
                if (isCrown)
                    share = Math.Clamp(float.Lerp(share, parts.HeightOf(points[i]), shape.isAiry ? 0.55f : shape.Hangs ? 0.8f : 0.3f) + ripe, 0, 1); // or each part would be a tree of its own
                if (isFrosted)
                    share = Numbers.Smooth(0.32f, 0.68f, share); // snow lies on the ends of its boughs: half of it all over would be paper
                // The first that applies wins: the point's own paint, the face's colour, the
                // colour below for a negative share, then the one on top. A share of 0.25 is a
                // quarter of the way to the top colour.
                var painted = solid.Paints.Count > 0 ? solid.Paints[i] : face.Colour is not null ? own : share < 0 ? Colour.Mix(own, below, -share) : shape.top.Length > 0 ? Colour.Mix(own, top, share) : own;
                // Without noise, a face that looks up at the top of a hewn shape gets (0.55 + 0.65
                // - 0.57) * 1.7 = 1.07, cut to 0.85, so the colour beneath still shows. An upright
                // side at half height gets nothing.
                if (shape.cover.Length > 0)
                    painted = isSnow ? snowed : Colour.Mix(painted, cover, FindCovered(solid.Rounded.Count > 0 ? normals![i] : normal, solid.Points[i], shape.kind == ShapeKind.Rock ? 0.7f : 0.65f));
                if (i < solid.Stains.Count)
                    painted *= solid.Stains[i];
                if (isWood)
                    painted = parts.Shade(painted, points[i]);
                var vertex = new MeshVertex
                {
                    Position = points[i],
                    Normal = shape.grows ? Vector3.UnitY : normals is null ? normal : normals[i],
                    Colour = (painted * (solid.Lights.Count > 0 ? shade * solid.Lights[i] : shade) * (isCrown ? parts.LightAt(points[i], normals![i]) : 1)).ToBytes(),
                    Shine = (byte)(shape.glow > 0 ? MeshVertex.Glowing + Math.Min(shape.glow, 1) * 127 : shape.IsStone && (!shape.laid || face.Colour is null) ? MeshVertex.Stone : 0),
                };
                if (solid.Worn.Count > 0 && shape.glow <= 0)
                    vertex.Wear(solid.Worn[i]);
                else if (isBlock)
                    vertex.Wear(BrokenRock.Inside);
                // From 1 at the top of a crown to 18 at its foot. What glows is left out, since
                // its strength is in the same byte.
                if (solid.Normals.Count > 0 && shape.glow <= 0)
                    vertex.Shine = (byte)(1 + 17 * (1 - share)); // the same shade for a whole crown, and not another in each nook
                // Comes last and so replaces any Shine from above. The factor grows from 0.6 at
                // the foot to 1.4 at the top.
                if (solid.Nook > 0)
                    vertex.Shine = (byte)(solid.Nook * (0.6f + 0.8f * share * share) * (MeshVertex.Stone - 1)); // eaves are above it
                // Sets both bones and perhaps Blend, so the marks below must come after it or they
                // would be lost.
                Carry(ref vertex, bones);
                if (!vertex.IsBending && skeleton.Count == 1)
                    vertex.Blend = (byte)((isCrown && face.Colour is not null ? CrownParts.MarkTwig(mark) : mark) + (i < solid.Cuts.Count ? solid.Cuts[i] % Solid.OneTriangle * MeshVertex.Cut : 0));
                if (i < solid.Cuts.Count && solid.Cuts[i] >= Solid.OneTriangle)
                    vertex.Normal *= MeshVertex.OfTriangle;
                // BoneB is free for this because both marks are found only with a single bone.
                // Lying wins over folds.
                if (isLying)
                    vertex.BoneB = MeshVertex.Lying;
                else if (folds > 0)
                    vertex.BoneB = (byte)(MeshVertex.Grain + Bark.Around(solid, i, isSeam) * folds * MeshVertex.GrainSteps);
                if (drape >= 0)
                    Drape(ref vertex, drape);
                if (i < solid.Strays && solid.Frame.Count == 0)
                    Measure(points[i]);
                vertices.Add(vertex);
                known?[i] = vertices.Count;
                return vertices.Count - 1;
            }
        }
    }

    // A fallen trunk, and not a bough that is level somewhere above.
    private static bool Lies(ModelShape shape)
    {
        const float longest = 1.2f, highest = 0.7f; // metres
        // It must run along X: one that goes 3 m that way and 1 m along Z lies, but with 2.5 m
        // along Z it would need more than 3.75.
        var (first, last) = (shape.rings[0].Centre, shape.rings[^1].Centre);
        return Math.Abs(last.X - first.X) > Math.Max(longest, 1.5f * Math.Abs(last.Z - first.Z)) && shape.rings.TrueForAll(ring => ring.Centre.Y is > 0 and < highest);
    }

    // Moss grows from the top down over the edges of what it lies on, here more and there less. On a rock it ends where it likes, and hardly
    // with a side; what people have hewn has it on top.
    private static float FindCovered(Vector3 normal, Vector3 point, float bySide) =>
        Math.Clamp((SafeDirection(point).Y * (1.2f - bySide) + normal.Y * bySide + Noise(point, 3).X * 0.22f - 0.57f) * 1.7f, 0, 0.85f);

    private void AddTriangle(int a, int b, int c)
    {
        // Tested before the cast, by which 65536 would become 0 and tear the mesh. The content
        // check catches this error and reports its message.
        if (Math.Max(a, Math.Max(b, c)) > ushort.MaxValue)
            throw new InvalidOperationException($"{model.Name} has more than {ushort.MaxValue} corners");
        indices.Add((ushort)a);
        indices.Add((ushort)b);
        indices.Add((ushort)c);
    }

    // The middle of all leaves: a crown is lit as one thing.
    private static Vector3? FindCrown(Model model)
    {
        // Larger leaves weigh more: 2 by 2 at a height of 3 and 1 by 2 at 6 have their middle at
        // (4 * 3 + 2 * 6) / 6 = 4. Copies go round 'about', so that is their middle, at the height
        // of the first.
        var (sum, weight) = (Vector3.Zero, 0f);
        foreach (var shape in model.AllShapes.Where(shape => shape.kind == ShapeKind.Leaves))
        {
            var size = shape.size.X * shape.size.Y * shape.copies;
            sum += (shape.copies > 1 ? shape.about with { Y = shape.at.Y } : shape.at) * size;
            weight += size;
        }
        return weight > 0 ? sum / weight : null;
    }

    private Vector3[] TurnNormals(Solid solid, Vector3[] points, Matrix4x4 place, bool mirrored, float wholeness)
    {
        var normals = new Vector3[solid.Normals.Count];
        for (var i = 0; i < normals.Length; i++)
        {
            // A place only turns and moves, so normals can go through it as they are; AddModel,
            // which also scales, can't do that.
            normals[i] = Vector3.TransformNormal(solid.Normals[i], place);
            if (mirrored)
                normals[i].X = -normals[i].X;
            if (crown is { } middle)
                normals[i] = Vector3.Normalize(normals[i] + SafeDirection(points[i] - middle) * wholeness);
        }
        return normals;
    }

    private static Vector3[] SmoothNormals(Solid solid, Vector3[] points, bool mirrored)
    {
        var normals = new Vector3[points.Length];
        foreach (var face in solid.Faces)
        {
            // The points are mirrored already but the faces aren't turned, hence the sign.
            var normal = face.Normal(points) * (mirrored ? -1 : 1);
            normals[face.A] += normal;
            normals[face.B] += normal;
            normals[face.C] += normal;
            if (!face.IsTriangle)
                normals[face.D] += normal;
        }
        // A point that no face uses, or whose faces cancel out, looks up instead of having no
        // direction.
        for (var i = 0; i < normals.Length; i++)
            normals[i] = normals[i].LengthSquared() < 1e-14f ? Vector3.UnitY : Vector3.Normalize(normals[i]);
        return normals;
    }

    /// <summary>Near a joint of its chain a point follows both bones, so that limbs bend without a gap.</summary>
    private void Carry(ref MeshVertex vertex, int[] bones)
    {
        // Begins wholly on the first bone and goes on along the chain until a joint lies ahead of
        // the point.
        vertex.BoneA = vertex.BoneB = (byte)bones[0];
        for (var i = 1; i < bones.Length; i++)
        {
            var joint = skeleton.Rest[bones[i]];
            var before = skeleton.Rest[bones[i - 1]];
            // The last bone has no joint after it, so it is taken to be as long as the one before
            // and to go straight on.
            var after = i + 1 < bones.Length ? skeleton.Rest[bones[i + 1]] : joint + (joint - before);
            var (upper, lower) = (joint - before, after - joint);
            var along = Vector3.Normalize(SafeDirection(upper) + SafeDirection(lower) + new Vector3(1e-6f));
            var soft = 0.35f * Math.Min(upper.Length(), Math.Max(0.02f, lower.Length()));
            // One half at the joint itself, zero at 'soft' before it and one at 'soft' behind it.
            // With 0.4 m above and 0.3 m below, soft is 0.35 * 0.3 = 0.105 m. The lower limits
            // keep very short bones from dividing by zero.
            var share = Vector3.Dot(vertex.Position - joint, along) / Math.Max(soft, 0.01f) * 0.5f + 0.5f;
            if (share <= 0)
                return;
            vertex.BoneA = (byte)bones[i - 1];
            vertex.BoneB = (byte)bones[i];
            vertex.Blend = (byte)(Numbers.Smooth(share) * 255);
            // Wholly past the joint it follows one bone again, and its triangle can be sorted with
            // the cheap ones.
            if (vertex.Blend == 255)
                (vertex.BoneA, vertex.Blend) = (vertex.BoneB, 0);
        }
    }

    private void Drape(ref MeshVertex vertex, int bone)
    {
        var joint = skeleton.Rest[bone];
        // Begins 2 cm above the joint and is complete 12 cm further down: with the joint at 0.9, a
        // point at 0.86 gets 0.5.
        var below = (joint.Y + 0.02f - vertex.Position.Y) / 0.12f;
        if (below <= 0)
            return;
        var aside = Math.Min(1, Math.Abs(vertex.Position.X) / Math.Max(0.01f, Math.Abs(joint.X)));
        // A corner has room for two bones, so of those it had only the stronger stays, and the
        // draped one takes the other place.
        vertex.BoneA = vertex.Blend < 128 ? vertex.BoneA : vertex.BoneB;
        // From the knee on it falls with the shin, or it would stick out from whoever kneels or sits.
        var shin = Array.IndexOf(skeleton.Parents, bone);
        if (shin >= 0 && vertex.Position.Y < skeleton.Rest[shin].Y)
            bone = shin;
        vertex.BoneB = (byte)(vertex.Position.X * joint.X >= 0 ? bone : skeleton.Opposite[bone]);
        // In the middle between the legs the pull is half as strong as out at the joint: for a
        // 'below' of 0.5, Blend is 63 there and 127 at the side.
        vertex.Blend = (byte)(Math.Min(1, below) * (0.5f + 0.5f * aside) * 255);
    }

    private static Vector3 SafeDirection(Vector3 vector) =>
        vector.LengthSquared() < 1e-8f ? default : Vector3.Normalize(vector);

    private void AddModel(Model other, Matrix4x4 place, int bone, bool mirrored)
    {
        // The size may differ by axis, and only the inverse transposed keeps normals upright on
        // stretched faces.
        Matrix4x4.Invert(place, out var inverse);
        var forNormals = Matrix4x4.Transpose(inverse);
        var first = vertices.Count;
        // If the near mesh has no room, the plain one is taken, which HasRoom has kept space for.
        var isNear = plainer == MeshDetail.Near && HasRoom(other.NearMesh.VertexCount);
        var source = plainer switch { MeshDetail.Near when isNear => other.NearMesh, MeshDetail.Far => other.FarMesh, MeshDetail.Solid => other.SolidMesh, _ => other.Mesh };
        var isLeafy = FindCrown(other) is not null;
        // Clothes that are sewn on keep to the bones they were made for, and so does another part of the same body.
        var own = other.wornBy is null && other.Skeleton != skeleton
            ? null
            : Array.ConvertAll(other.Skeleton.Names, name => (byte)Math.Max(0, skeleton.Find(name)));
        // Marks in Blend mean something only together with the rows of the crown they came with.
        // If those can't be taken over, as for the mirrored side, the marks are forgotten.
        var keepsParts = !mirrored && parts.TryAdopt(source.Crown, place);
        // The other side has its corners the other way round.
        for (var i = 0; i < source.IndexCount; i += 3)
        {
            var (a, b, c) = (source.Indices[i], source.Indices[i + 1], source.Indices[i + 2]);
            AddTriangle(first + a, first + (mirrored ? c : b), first + (mirrored ? b : c));
        }
        for (var i = 0; i < source.VertexCount; i++)
        {
            var vertex = source.Vertices[i];
            // In a model of one bone, a BoneB that differs is a mark of bark. It is taken out
            // before the bones are matched, where it would be read as an index, and put back below
            // only if this model has one bone, too.
            var bark = other.Skeleton.Count == 1 && vertex.BoneB != vertex.BoneA ? vertex.BoneB : (byte)0;
            if (bark > 0)
                vertex.BoneB = vertex.BoneA;
            if (vertex.Shine < MeshVertex.Glowing && !isLeafy)
                vertex.Shine &= MeshVertex.Stone; // its nooks are found anew
            vertex.Position = Vector3.Transform(vertex.Position, place);
            vertex.Normal = Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, forNormals));
            if (mirrored)
            {
                vertex.Position.X = -vertex.Position.X;
                vertex.Normal.X = -vertex.Normal.X;
            }
            if (own is not null)
                (vertex.BoneA, vertex.BoneB) = (own[vertex.BoneA], own[vertex.BoneB]);
            else
                (vertex.BoneA, vertex.BoneB, vertex.Blend) = ((byte)bone, (byte)bone, vertex.IsBending ? (byte)0 : keepsParts ? vertex.Blend : CrownParts.Forget(vertex.Blend));
            if (bark > 0 && skeleton.Count == 1)
                vertex.BoneB = bark;
            Measure(vertex.Position);
            vertices.Add(vertex);
        }
    }

    private void Measure(Vector3 place) => (least, most) = (Vector3.Min(least, place), Vector3.Max(most, place));

    // The same place always gives the same direction, so that corners that faces share stay together.
    private static Vector3 Noise(Vector3 at, int seed)
    {
        // Places are rounded to a thousandth, so tiny errors of reckoning don't part corners that
        // belong together. Each use has its own seed, or roughness and mottling would follow each
        // other. Three times ten bits, 0 to 1023, become -1 to 1 on each axis; the length isn't
        // one.
        var hash = (uint)seed * 2654435761;
        hash = Stir(hash ^ (uint)(int)MathF.Round(at.X * 1000));
        hash = Stir(hash ^ (uint)(int)MathF.Round(at.Y * 1000));
        hash = Stir(hash ^ (uint)(int)MathF.Round(at.Z * 1000));
        return new Vector3(hash & 1023, hash >> 10 & 1023, hash >> 20 & 1023) / 511.5f - Vector3.One;
    }

    private static uint Stir(uint value)
    {
        // Spreads each bit over the whole number, so that neighbouring places get unlike results.
        // Other numbers here would change the roughness and mottling of all models.
        value ^= value >> 16;
        value *= 0x7feb352d;
        value ^= value >> 15;
        value *= 0x846ca68b;
        return value ^ value >> 16;
    }
}
