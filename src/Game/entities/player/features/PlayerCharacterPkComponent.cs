/*
 * Flips the player's PK mode on the server at his request, provided the current gameplay rule
 * allows that direction; a refusal changes nothing and sends no message from here.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Whether the player can hurt other players, and be hurt by them.</summary>
public partial class PlayerCharacterPkComponent : BaseNetworkedGameEntityComponent<BasePlayerCharacterEntity>
{
    private static readonly RemoteCall<PlayerCharacterPkComponent> serverTogglePkMode =
        new(Sender.IsPlayer, component => component.ServerTogglePkMode());

    // The mode stays on.
    public override void EntityOnDeath() { }

    public void TogglePkMode() => serverTogglePkMode.Send(this);

    protected void ServerTogglePkMode()
    {
        if (!Entity.IsPkOn)
        {
            if (!CurrentGameplayRule.CanTurnPkOn(Entity))
                return;
            Entity.IsPkOn = true;
            Entity.LastPkOnTime = Time.UnixSeconds;
        }
        else if (CurrentGameplayRule.CanTurnPkOff(Entity))
        {
            Entity.IsPkOn = false;
            // Turning the mode off wipes both counters; turning it on leaves them and stamps the
            // time instead.
            Entity.PkPoint = Entity.ConsecutivePkKills = 0;
        }
    }
}
