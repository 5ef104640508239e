using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Morvex.Realm;

/// Where play money is paid: form posts to /payment with the order, its secret and "paid" or "cancel". Only for this machine.
public sealed class PaymentService(RealmServer realm)
{
    public const string Path = "/payment";

    const int LongestForm = 1024;

    public void Map(IEndpointRouteBuilder web) => web.MapPost(Path, (RequestDelegate)Take);

    async Task Take(HttpContext context)
    {
        bool known = false;
        if (
            context.Request is { HasFormContentType: true, ContentLength: <= LongestForm }
            && context.Connection.RemoteIpAddress is { } from
            && System.Net.IPAddress.IsLoopback(from)
        )
        {
            var form = await context.Request.ReadFormAsync();
            if (long.TryParse(form["order"], out long order) && form["result"].ToString() is var result && result is ("paid" or "cancel"))
                known = await realm.Thread.Run(() => Settle(order, form["secret"].ToString(), result == "paid"));
        }
        context.Response.StatusCode = known ? StatusCodes.Status200OK : StatusCodes.Status400BadRequest;
    }

    bool Settle(long order, string secret, bool paid)
    {
        bool known = false;
        realm.Game.Change(() => known = realm.Game.Areas.OfType<PurchaseArea>().Single().Settle(order, secret, paid));
        return known;
    }
}
