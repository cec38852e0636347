using Engine.Pictures;

namespace Toolkit;

/// <summary>Tells which parts of a machine are what.</summary>
public class SpinnerCollector : Component
{
    public GameObject? BaseObject;
    public GameObject ModelObject = null!;
    public GameObject[] WheelObjects = [];

    /// <summary>One for each wheel.</summary>
    public Particles[] WheelParticles = [];
}
