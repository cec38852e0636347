/*
 * Tells whether a target is out of play; both tests accept null, and a false result assures the
 * compiler that the entity isn't null.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

public static class DamageableEntityExtensions
{
    /// <summary>True also for a missing one.</summary>
    public static bool IsDead([NotNullWhen(false)] this IDamageableEntity? entity) => !entity.Exists() || entity.CurrentHp < 1;

    public static bool IsHideOrDead([NotNullWhen(false)] this IDamageableEntity? entity) => entity.IsDead() || entity.IsHide();
}
