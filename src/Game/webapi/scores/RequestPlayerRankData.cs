/*
 * Serves both player rankings; ServerApi sets only id, so count stays 50.
 */
using Brevant;

namespace VYD;

public partial class RequestPlayerRankData
{
    public string? id;
    public int count = 50;
    public string? tokenkey = WebServiceSetting.Current.scoreTokenKey;
}
