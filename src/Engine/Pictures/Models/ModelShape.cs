using System.Numerics;

namespace Engine.Pictures;

public enum ShapeKind
{
    /// <summary><c>size</c> is its width, height and depth.</summary>
    Box,

    /// <summary><c>size</c> is its width, height and depth.</summary>
    Ball,

    /// <summary>Runs through <c>rings</c>; cones, pots, limbs and bodies.</summary>
    Tube,

    /// <summary>A flat piece; <c>size</c> scales its <c>outline</c> and says how thick it is.</summary>
    Sheet,

    /// <summary>Another model, <c>of</c>, taken in with <c>size</c> as its scale.</summary>
    Model,

    /// <summary>Broken from a mountain; <c>size</c> is about its width, height and depth.</summary>
    Rock,

    /// <summary>A leafy crown; <c>size</c> is its width, height and depth.</summary>
    Leaves,

    /// <summary>Those of a fir, along <c>rings</c> from the lowest to the top; the radius is how far they reach.</summary>
    Boughs,

    /// <summary>Those of a fern; <c>size</c> is its width and height.</summary>
    Fronds,

    /// <summary>
    /// Climbs a wall from <c>at</c>, with its face to z; <c>size</c> is its width and height, then the radius of a round
    /// wall or 0. With a height below 0 it hangs down.
    /// </summary>
    Ivy,

    /// <summary>A low cushion of fine upright ones, as heather has them; <c>size</c> is its width, height and depth.</summary>
    Sprigs,
}

/// <summary>One simple solid of a model. All places are in the model's space at rest.</summary>
public sealed class ModelShape
{
    public ShapeKind kind;

    /// <summary>The bone that carries it, or a chain of them: the solid bends where they meet.</summary>
    public string on = "";

    /// <summary>For skirts and coats: what hangs below this bone follows it, and its counterpart on the other side.</summary>
    public string drape = "";

    public Vector3 at;
    public Vector3 turn;
    public Vector3 size = Vector3.One;

    /// <summary>A name from the model's colours or #rrggbb.</summary>
    public string colour = "#c0c0c0";

    /// <summary>The colour at the upper end; the solid changes towards it.</summary>
    public string top = "";

    /// <summary>What lies on faces that look up: moss, or snow.</summary>
    public string cover = "";

    /// <summary>Boxes: how wide and deep the upper end is, as a share of the lower.</summary>
    public Vector2 taper = Vector2.One;

    /// <summary>Boxes: how far the upper end is moved to the right and forward.</summary>
    public Vector2 lean;

    /// <summary>Boxes: the width of cut-off edges, which catch the light.</summary>
    public float bevel;

    /// <summary>Balls: 0 to 3, each with four times the triangles.</summary>
    public int detail = 1;

    /// <summary>Rocks: how many sides it has.</summary>
    public int breaks = 14;

    /// <summary>Rocks: whether it's a layer that has split off, level above and below. Wide ones near the ground reach deep into it.</summary>
    public bool isSlab;

    /// <summary>Rocks: whether it has a few large faces, as frost splits what lies in the open. It is widest below.</summary>
    public bool isSplit;

    public List<Ring> rings = [];

    /// <summary>Tubes: corners of each ring.</summary>
    public int sides = 8;

    /// <summary>Tubes: bends softly from ring to ring, as a trunk does, and a ring's colour is only a mark on its bark.</summary>
    public bool grown;

    /// <summary>Tubes that are grown: how deep the bark of a trunk is furrowed, as a share of how thick it is.</summary>
    public float furrows = 0.14f;

    /// <summary>Tubes: how far every second corner is drawn in, so that it hangs down in points, as the branches of a fir do.</summary>
    public float points;

    /// <summary>Tubes: fur in layers, and how far its tufts reach over the next, as a share of the way between two rings. They point to the first ring.</summary>
    public float tufts;

    /// <summary>Tubes: short hair. All of a model's sleek tubes melt into one body with soft light, whose colours run into each other.</summary>
    public bool sleek;

    /// <summary>Fur, and what is <see cref="sleek"/>: the colour of the belly; that of the back is <see cref="top"/>.</summary>
    public string below = "";

    /// <summary>Sheets: corners in order, seen from the front.</summary>
    public List<Vector2> outline = [];

    /// <summary>Sheets: sharp at the rim and thick in the middle.</summary>
    public bool sharp;

    /// <summary>Leaves, ivy, boughs and fronds: how many there are.</summary>
    public int leaves = 40;

    /// <summary>Leaves, ivy and sprigs: width and length of one. Boughs: the width, and how far they hang, as shares of their reach. Fronds: the width.</summary>
    public Vector2 leaf = new(0.4f, 0.6f);

    /// <summary>Leaves: they hang on thin twigs, and one sees the sky between them. Boughs: one sees the trunk between their tiers.</summary>
    public bool isAiry;

    /// <summary>Fronds: how many twigs there are on each side.</summary>
    public int twigs = 2;

    /// <summary>Left out of what is seen from far away.</summary>
    public bool isSmall;

    /// <summary>How far corners are moved at random; for rocks and leaves.</summary>
    public float rough;

    /// <summary>How much brightness differs from face to face.</summary>
    public float mottle = 0.035f;

    /// <summary>Weather has left layers, cracks and clumps of moss on it, as on every rock.</summary>
    public bool weathered;

    /// <summary>Boxes and tubes: a wall of single stones, which one tells apart from near.</summary>
    public bool laid;

    /// <summary>Rounded shading in place of faces.</summary>
    public bool smooth;

    /// <summary>Takes its light as the ground does that it grows on, so that a meadow looks like one thing.</summary>
    public bool grows;

    /// <summary>0 to 1: shines by itself.</summary>
    public float glow;

    /// <summary>Left out of models that are <see cref="Model.dressed"/>: nobody would see it.</summary>
    public bool bare;

    /// <summary>Makes its counterpart on the other side as well, on the bones of that side.</summary>
    public bool pair;

    /// <summary>How often it is repeated, each time moved by <c>step</c> and turned by <c>spin</c> around <c>about</c>.</summary>
    public int copies = 1;
    public Vector3 step;
    public Vector3 spin;
    public Vector3 about;

    public Model? of;

    /// <summary>Long leaves hang as those of a willow do; the others point to all sides.</summary>
    internal bool Hangs => leaf.Y > leaf.X * 1.5f;

    internal bool IsStone => weathered || kind == ShapeKind.Rock || colour.StartsWith("stone", StringComparison.Ordinal) || colour.StartsWith("rock", StringComparison.Ordinal);

    internal bool IsLeafy => kind is ShapeKind.Leaves or ShapeKind.Boughs or ShapeKind.Fronds or ShapeKind.Ivy or ShapeKind.Sprigs;
}
