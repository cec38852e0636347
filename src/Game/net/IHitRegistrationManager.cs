/*
 * Declares a single call, without arguments or result, that clears data.
 */
namespace Torvane;

public partial interface IHitRegistrationManager
{
    void ClearData();
}
