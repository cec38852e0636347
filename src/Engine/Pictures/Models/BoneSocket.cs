namespace Engine.Pictures;

/// <summary>Hangs its object on a bone of the model that an object above it shows: weapons in hands, swords at belts.</summary>
public sealed class BoneSocket : Component
{
    [Authored] private string bone = "";

    protected override void OnCreated()
    {
        if (Transform.Parent?.GameObject.GetInParent<ModelView>(includeInactive: true)?.FindBone(bone) is { } found)
            Transform.SetParent(found, keepWorld: false);
        else
            Log.Warning($"{Name}: there is no bone '{bone}' above it");
    }
}
