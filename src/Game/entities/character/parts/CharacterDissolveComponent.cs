/*
 * Shows hits and death on the character's surfaces through timed routines. EntityAwake settles
 * which character is watched, EntityStart hooks the handlers to its events and EntityOnDestroy
 * takes them off. A hit starts a glow, death starts a glow and a delayed dissolve, and a respawn
 * sets the dissolve back to 0. The handlers do nothing where the entity is no client, and so the
 * materials are not made there either.
 */
using Engine.Pictures;

namespace Torvane;

/// <summary>A body glows when it is hit, and dissolves when it has lain there for a while.</summary>
public partial class CharacterDissolveComponent : BaseGameEntityComponent<BaseCharacterEntity>
{
    private const int GlowMilliseconds = 250;
    private const int MillisecondsUntilDissolving = 1500;
    private const float DissolvingSeconds = 3;

    public View[] renderers = [];
    public BaseCharacterEntity? characterEntity;

    // Bodies look alike until something happens to one of them, so they share a surface till then.
    private Material[] Materials => field ??= [.. renderers.Select(view => view.OwnMaterial)];

    /// <summary>
    /// A character set beforehand is kept; otherwise it is the component's own entity. EntityStart
    /// relies on one being set.
    /// </summary>
    public override void EntityAwake() => characterEntity ??= Entity;

    public override void EntityStart()
    {
        // Clears the hooks of an earlier start, so that one hit does not run OnHit twice.
        Unsubscribe();
        characterEntity!.onNormalDamageHit.Add(OnHit);
        characterEntity.onCriticalDamageHit.Add(OnHit);
        characterEntity.onDead.Add(OnDeath);
        characterEntity.onRespawn.Add(OnRespawn);
    }

    public override void EntityOnDestroy() => Unsubscribe();

    public void OnHit()
    {
        if (!Entity.IsClient)
            return;
        foreach (var material in Materials)
            StartRoutine(Glow(material));
    }

    public void OnDeath()
    {
        if (!Entity.IsClient)
            return;
        foreach (var material in Materials)
        {
            StartRoutine(Glow(material));
            StartRoutine(Dissolve(material, 1));
        }
    }

    public void OnRespawn()
    {
        if (!Entity.IsClient)
            return;
        foreach (var material in Materials)
            material.dissolve = 0;
    }

    private static IEnumerator<Wait> Glow(Material material)
    {
        material.glow = 1;
        yield return Wait.Milliseconds(GlowMilliseconds);
        material.glow = 0;
    }

    /// <summary>
    /// Waits 1.5 seconds, then moves evenly to the target within 3. From 0 to 1, the value stands
    /// at 0.5 after 1.5 seconds of dissolving.
    /// </summary>
    private static IEnumerator<Wait> Dissolve(Material material, float target)
    {
        yield return Wait.Milliseconds(MillisecondsUntilDissolving);
        // Read after the wait, so the fade begins from the value the material has then.
        var start = material.dissolve;
        for (var elapsed = 0f; elapsed < DissolvingSeconds; elapsed += Time.Delta)
        {
            material.dissolve = start + (target - start) * Math.Clamp(elapsed / DissolvingSeconds, 0, 1);
            yield return Wait.Frame;
        }
        // The loop ends once 3 seconds are reached, and its last step may lie below the target, so
        // the exact value is set here.
        material.dissolve = target;
    }

    private void Unsubscribe()
    {
        characterEntity!.onNormalDamageHit.Remove(OnHit);
        characterEntity.onCriticalDamageHit.Remove(OnHit);
        characterEntity.onDead.Remove(OnDeath);
        characterEntity.onRespawn.Remove(OnRespawn);
    }
}
