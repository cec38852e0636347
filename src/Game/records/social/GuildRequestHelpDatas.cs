/*
 * Wraps an array of help requests; Init keeps the caller's array itself.
 */
using Engine.Net;

namespace Torvane;

public partial class GuildRequestHelpDatas : INetRecord
{
    public GuildRequestHelpData[] datas = [];

    public void Init(GuildRequestHelpData[] datas) => this.datas = datas;
}
