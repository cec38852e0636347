using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// A small picture for widgets: shapes drawn one over the other, a model seen from one side, or a texture made in
/// code. Shapes are sharp in every size.
/// </summary>
public sealed class Sprite : Definition
{
    /// <summary>The space that shapes are written in; also the size that fits the picture best.</summary>
    public Vector2 size = new(24);

    /// <summary>Edges of this width keep their size when the picture is stretched, like the frame of a panel.</summary>
    public float border;

    /// <summary>How far shapes may reach beyond the size, for shadows.</summary>
    public float bleed;

    public SpriteLayer[] layers = [];

    /// <summary>The world lies right behind it. It stays whole where what stands on it is pale, or one couldn't read that.</summary>
    public bool isPlate;

    /// <summary>Drawn behind the layers and as large as they are, for what pictures of one kind have in common.</summary>
    public Sprite? ground;

    /// <summary>Takes the place of this ground where the picture is to be round.</summary>
    public Sprite? disc;

    /// <summary>Shown in place of shapes.</summary>
    public Model? model;

    /// <summary>How the model is turned before it is pictured, in degrees.</summary>
    public Vector3 turn = new(20, 145, 0);

    /// <summary>Above 1 the model fills more of the picture.</summary>
    public float zoom = 1;

    /// <summary>What of the model is in the middle, from its lower left to its upper right: a face is near the upper edge.</summary>
    public Vector2 middle = new(0.5f);

    /// <summary>How much smaller a thing is for each unit that it stands farther back. 0: as large as what is in front.</summary>
    public float depth;

    /// <summary>Of a large picture one sees of what the thing is made.</summary>
    public bool isFine;

    /// <summary>Where in the model a warm lamp hangs. Without one it's lit from the upper left, as by day.</summary>
    public Vector3? lamp;

    public Colour tint = Colour.White;

    /// <summary>Shown as it is in place of shapes or a model.</summary>
    public Texture? Texture { get; private init; }

    /// <summary>A picture that was made or fetched while the game runs.</summary>
    public static Sprite From(Texture texture) =>
        new() { Name = texture.Name, Texture = texture, size = new Vector2(texture.Width, texture.Height) };
}
