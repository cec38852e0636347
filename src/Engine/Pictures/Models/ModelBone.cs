using System.Numerics;

namespace Engine.Pictures;

public sealed class ModelBone
{
    /// <summary>Names end in R or L where there are two.</summary>
    public string name = "";

    /// <summary>The bone it hangs on; none for the root.</summary>
    public string @in = "";

    /// <summary>Where it turns, in the model's space. At rest no bone is turned.</summary>
    public Vector3 at;

    /// <summary>Makes its counterpart on the other side as well.</summary>
    public bool pair;
}
