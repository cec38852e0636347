/*
 * Turns a game object into a playable 3D character: ValidateSourceObject requires a ModelView in
 * its hierarchy, and Setup then adds the PlayableCharacterModel without checking again.
 */
using Engine.Pictures;

namespace Torvane;

public partial class PlayableCharacterModelFactory : ICharacterModelFactory
{
    public string Name => "Playable Character Model";

    public DimensionType DimensionType => DimensionType.Dimension3D;

    public bool ValidateSourceObject(GameObject obj)
    {
        if (obj.GetInChildren<ModelView>(includeInactive: true) is not null)
            return true;
        Log.Error("Cannot create new entity with `PlayableCharacterModel`, can't find `Animator` component");
        // A rejected object is destroyed, so the caller must not use it after false.
        obj.DestroyNow();
        return false;
    }

    public BaseCharacterModel Setup(GameObject obj) => obj.Add<PlayableCharacterModel>();
}
