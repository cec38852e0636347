/*
 * Paints one part of a building according to its state and puts the renderer's own look back for
 * the default state. Setup remembers that look, registers the part with its building and, on a
 * copy in build mode, adds the handler that notices obstacles. From then on the building sets
 * CurrentState in its late update, and ApplyState does the painting.
 */
using Engine.Pictures;
using Engine.Space;

namespace Torvane;

/// <summary>A solid part of a building. While a player looks for a place, its colour tells whether the building may stand there.</summary>
public partial class BuildingMaterial : DamageableHitBox
{
    public enum State
    {
        /// <summary>
        /// The value of a fresh field; nothing is painted for it.
        /// </summary>
        Unknow = 0,
        Default = 1,
        CanBuild = 2,
        CannotBuild = 3,
    }

    /// <summary>Taken from the renderer.</summary>
    [RunTime] public Material[] defaultMaterials = [];
    [RunTime] public bool defaultCastsShadow;
    [RunTime] public Colour defaultColor;

    public Material[] canBuildMaterials = [];
    public Material[] cannotBuildMaterials = [];
    public Colour canBuildColor = new(0, 1, 0);
    public Colour cannotBuildColor = new(1, 0, 0);

    /// <summary>The object's own if none is stated.</summary>
    public View? meshRenderer;
    public SpriteView? spriteRenderer;

    /// <summary>Neighbours may overlap a little.</summary>
    public float boundsSizeRateWhilePlacing = 0.9f;

    private State currentState;

    public BuildingEntity? BuildingEntity { get; private set; }

    public RouteObstacle? CacheNavMeshObstacle { get; private set; }

    public State CurrentState
    {
        get => currentState;
        set
        {
            // The building sets the state again in each late update, so an unchanged one must cost
            // nothing.
            if (currentState == value)
                return;
            currentState = value;
            ApplyState();
        }
    }

    public override void Setup(byte index)
    {
        base.Setup(index);
        BuildingEntity = DamageableEntity as BuildingEntity;
        BuildingEntity?.RegisterMaterial(this);
        CacheNavMeshObstacle = Get<RouteObstacle>();
        meshRenderer ??= Get<View>();
        // The look has to be read before the state is set below, because ApplyState paints Default
        // from these fields.
        if (meshRenderer is { } view)
            (defaultMaterials, defaultCastsShadow) = ([view.Material], view.CastsShadow);
        spriteRenderer ??= Get<SpriteView>();
        if (spriteRenderer is { } sprite)
            defaultColor = sprite.Tint;
        // Passing through Unknow makes the next line count as a change, so Default is painted even
        // if the part was already in that state.
        CurrentState = State.Unknow;
        CurrentState = State.Default;
        // SetupAsBuildMode must therefore run before Setup, or the copy gets no handler;
        // BuildingPlacement relies on finding one.
        if (BuildingEntity is not { IsBuildMode: true })
            return;
        CacheNavMeshObstacle?.IsEnabled = false;
        GetOrAdd<BuildingMaterialBuildModeHandler>().Setup(this);
    }

    private void ApplyState()
    {
        if (currentState == State.Unknow)
            return;
        var isDefault = currentState == State.Default;
        var materials = isDefault ? defaultMaterials : currentState == State.CanBuild ? canBuildMaterials : cannotBuildMaterials;
        // Only the first material is used, and an empty list leaves the view as it is, shadow
        // included.
        if (meshRenderer.Exists() && materials.Length > 0)
        {
            meshRenderer.Material = materials[0];
            meshRenderer.CastsShadow = isDefault && defaultCastsShadow;
        }
        if (spriteRenderer.Exists())
            spriteRenderer.Tint = isDefault ? defaultColor : currentState == State.CanBuild ? canBuildColor : cannotBuildColor;
    }
}
