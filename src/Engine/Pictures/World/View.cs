namespace Engine.Pictures;

/// <summary>Something that is drawn where its object is.</summary>
public abstract class View : Component, ISurface
{
    private const float LeastGone = 0.8f; // absence

    private static readonly Material plain = new() { Name = "plain" };
    private static View[] all = new View[256];
    private static int count;

    [Authored] private Material? material;
    [Authored] private bool castsShadow = true;
    [Authored] private bool followsGround;

    private int index = -1;
    private int seenIn = -2;
    private bool ownsMaterial;
    private double flashesUntil;
    private float flashLength = 1;

    /// <summary>All that are switched on, in no order.</summary>
    public static ReadOnlySpan<View> All => all.AsSpan(0, count);

    /// <summary>Shared with others that were given the same one.</summary>
    public Material Material
    {
        get => material ?? plain;
        set
        {
            material = value;
            ownsMaterial = false;
        }
    }

    /// <summary>This view's own copy; writing to it changes nothing else.</summary>
    public Material OwnMaterial
    {
        get
        {
            if (!ownsMaterial || material is null)
            {
                material = Material.Copy();
                ownsMaterial = true;
            }
            return material;
        }
    }

    /// <summary>A picture on its front and back, in place of its colours; other views keep theirs.</summary>
    public Texture? Texture { get => Material.Texture; set => OwnMaterial.Texture = value; }

    /// <summary>Metres from the camera within which it is drawn; 0 for as far as the camera sees.</summary>
    public float Visible { get; set; }

    public bool CastsShadow { get => castsShadow; set => castsShadow = value; }

    /// <summary>
    /// A flat mark that bends over slopes, shines by itself, and shows through grass and low ridges. Its object is at the
    /// height of the ground below it, or on a floor.
    /// </summary>
    public bool FollowsGround { get => followsGround; set => followsGround = value; }

    /// <summary>If it follows the ground: what hides it shows it faintly.</summary>
    public bool ShowsThrough { get; set; }

    /// <summary>Hidden although its object is active.</summary>
    public bool IsForcedOff { get; set; }

    /// <summary>0 to 1: how much of it is left out at the moment, because it hides what the camera has in focus.</summary>
    public float Absence { get; set; }

    /// <summary>Part of somebody whom it follows without being below him: it isn't drawn without him.</summary>
    public Transform? HangsOn { get; set; }

    /// <summary>Nobody sees what is left of it. Whom one fights only turns thin, however near the lens he is.</summary>
    public bool IsGone => Absence >= LeastGone;

    /// <summary>It or its shadow was in the last picture. Never true without a window.</summary>
    public bool IsSeen => Time.Frame - seenIn is 0 or 1;

    public void MarkSeen()
    {
        CatchUp();
        seenIn = Time.Frame;
    }

    /// <summary>With what was left out while nobody saw it.</summary>
    internal virtual void CatchUp() { }

    /// <summary>Drawn after everything solid, the farthest first.</summary>
    public virtual bool IsTranslucent => Material.IsTranslucent || Material.Texture is not null || Mesh is { IsTranslucent: true };

    /// <summary>Its mesh is measured from the world's origin and not from its object.</summary>
    public virtual bool IsInWorld => false;

    /// <summary>What to draw; null for nothing at the moment.</summary>
    public abstract Mesh? Mesh { get; }

    /// <summary>What it showed until now, while that fades into what it shows next.</summary>
    public virtual Mesh? FormerMesh => null;

    /// <summary>0 to 1: how much of the former one is gone.</summary>
    public virtual float Change => 0;

    /// <summary>What throws its shadow.</summary>
    public virtual Mesh? ShadowMesh => Mesh;

    /// <summary>0 to 1: how much lighter than usual it is at this moment.</summary>
    public float Flashing => Math.Clamp((float)(flashesUntil - Time.Now) / flashLength, 0, 1);

    /// <summary>Makes it lighter, as a blow does, and less so from moment to moment.</summary>
    public void Flash(float seconds) => (flashesUntil, flashLength) = (Time.Now + seconds, seconds);

    /// <summary>Called once in each drawn frame for what builds its triangles anew.</summary>
    public virtual void Prepare(Camera camera) { }

    protected override void OnEnabled()
    {
        if (index >= 0)
            return;
        if (count == all.Length)
            Array.Resize(ref all, count * 2);
        index = count;
        all[count++] = this;
    }

    protected override void OnDisabled()
    {
        if (index < 0)
            return;
        var last = all[--count];
        all[index] = last;
        last.index = index;
        all[count] = null!;
        index = -1;
    }

    internal static void Reset()
    {
        Array.Clear(all);
        count = 0;
    }
}
