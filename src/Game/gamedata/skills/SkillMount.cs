/*
 * Wraps the vehicle that a skill puts its user on; Empty has none.
 */
namespace Torvane;

public partial struct SkillMount
{
    public static readonly SkillMount Empty;

    public VehicleEntity? mountEntity;

    public readonly VehicleEntity? MountEntity => mountEntity;
}
