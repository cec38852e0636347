using Engine.Pictures;

namespace Torvane;

/// <summary>What is heard whenever a state of the body plays this clip.</summary>
public partial class StateSound
{
    public AnimationClip? clip;
    public StateMachineAudioSourcePlayer? player;
}
