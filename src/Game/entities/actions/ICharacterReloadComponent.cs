/*
 * Lets a character reload, and carries this between client and server. Each Write method has a
 * Read method on the other side that must take the same values in the same order.
 */
using Engine.Net;

namespace Torvane;

public partial interface ICharacterReloadComponent
{
    /// <summary>
    /// The full amount is known only to the server.
    /// </summary>
    int ReloadingAmmoAmount { get; }

    bool IsReloading { get; }

    double LastReloadEndTime { get; }

    float MoveSpeedRateWhileReloading { get; }

    MovementRestriction MovementRestrictionWhileReloading { get; }

    float ReloadTotalDuration { get; set; }

    float[] ReloadTriggerDurations { get; set; }

    void CancelReload();

    void ClearReloadStates();

    void Reload(bool isLeftHand);

    bool WriteClientReloadState(long writeTimestamp, NetWriter writer);

    bool WriteServerReloadState(long writeTimestamp, NetWriter writer);

    void ReadClientReloadStateAtServer(long peerTimestamp, NetReader reader);

    void ReadServerReloadStateAtClient(long peerTimestamp, NetReader reader);
}
