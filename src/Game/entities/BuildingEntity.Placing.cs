using Engine.Widgets;

namespace Torvane;

/// <summary>While a player looks for a place, a copy of the building shows how it would stand.</summary>
public partial class BuildingEntity
{
    public List<string> buildingTypes = [];
    public float buildDistance = 5;
    public ContentType passwordContentType = ContentType.Pin;
    public int passwordLength = 6;

    /// <summary>On which the copy stands, if it stands on one.</summary>
    public BuildingArea? BuildingArea { get; set; }

    public bool HitSurface { get; set; }

    public Vector3 HitSurfaceNormal { get; set; }

    public float BuildYRotation { get; set; }

    public void SetupAsBuildMode(BaseCharacterEntity builder) => throw new NotImplementedException();

    public bool CanBuild() => throw new NotImplementedException();

    public virtual bool CanActivate() => throw new NotImplementedException();

    public virtual void OnActivate() => throw new NotImplementedException();
}
