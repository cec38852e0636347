namespace Torvane;

/// <summary>What a server of the cluster asks of its database.</summary>
public partial interface IDatabaseClient
{
    Task<DatabaseApiResult<CashResp>> ChangeCashAsync(ChangeCashReq request);

    Task<DatabaseApiResult<VipExpResp>> ChangeVipExpAsync(ChangeVipExpReq request);
}
