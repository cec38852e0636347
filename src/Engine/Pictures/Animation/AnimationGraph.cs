namespace Engine.Pictures;

/// <summary>Moves the bones of one view when it is told to, by the time it is given.</summary>
public sealed class AnimationGraph(ModelView target)
{
    private BonePose[] from = [];
    private float softFor;
    private float softLeft;

    public ModelView Target { get; } = target;

    /// <summary>Whatever else moves the bones does so now: clips have just set them anew.</summary>
    public event Action? Posed;

    /// <summary>The node whose pose the bones take.</summary>
    public AnimationNode? Output { get; set; }

    public bool IsPlaying { get; private set; }

    public bool IsValid { get; private set; } = true;

    public ScriptNode AddScript(AnimationBehaviour behaviour)
    {
        var node = new ScriptNode(this, behaviour);
        Output = node;
        return node;
    }

    public void Play() => IsPlaying = IsValid;

    public void Stop() => IsPlaying = false;

    public void Destroy()
    {
        IsValid = IsPlaying = false;
        Output?.Destroy();
        Output = null;
    }

    /// <summary>Whatever comes next, the bones pass to it from where they are, in so many seconds.</summary>
    public void Soften(float seconds)
    {
        if (!Target.Exists() || Target.Model is not { } model || Target.Bones.Length != model.Skeleton.Count)
            return;
        var bones = Target.Bones;
        if (from.Length != bones.Length)
            from = new BonePose[bones.Length];
        for (var i = 0; i < bones.Length; i++)
            from[i] = new BonePose { Turn = bones[i].LocalRotation, Move = bones[i].LocalPosition - model.Skeleton.Offsets[i] };
        softFor = softLeft = seconds;
    }

    /// <summary>Goes on by so many seconds without moving the bones, for bodies that nobody sees. They catch up when they come into sight.</summary>
    public void Advance(float seconds)
    {
        if (!IsPlaying || Output is null)
            return;
        softLeft -= seconds;
        Output.Advance(seconds);
        if (!Target.Exists())
            return;
        Target.Behind = this;
        if (Target.HasMotionListeners)
            Target.TellMotion(Output.GetMotion() * seconds);
    }

    /// <summary>Goes on by so many seconds; when it returns, the bones are in place.</summary>
    public void Evaluate(float seconds)
    {
        Advance(seconds);
        if (Target.Exists())
            Target.CatchUp();
    }

    internal void MoveBones()
    {
        if (!IsPlaying || Output is null || Target.Model is not { } model)
            return;
        var skeleton = model.Skeleton;
        var bones = Target.Bones;
        if (bones.Length != skeleton.Count || bones.Length < 2)
            return;
        using (var scratch = PoseScratch.Rent(skeleton.Count))
        {
            Output.Read(skeleton, scratch.Pose, scratch.Weights);
            var kept = softLeft > 0 && from.Length == bones.Length ? softLeft / softFor : 0;
            for (var i = 0; i < bones.Length; i++)
            {
                if (scratch.Weights[i] <= 0)
                    continue;
                ref var pose = ref scratch.Pose[i];
                if (kept > 0)
                    AnimationNode.Blend(ref pose, from[i], kept);
                bones[i].SetLocalPose(skeleton.Offsets[i] + pose.Move, pose.Turn, bones[i].LocalScale);
            }
        }
        Posed?.Invoke();
    }
}
