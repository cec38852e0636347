namespace Torvane;

public partial struct AimPosition
{
    public AimPositionType type;
    public Vector3 position;
    public Vector3 direction;
}
