using System.Globalization;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Morvex.Realm;

/// Where play money is paid: form posts to /payment with the order, its secret and "paid" or "cancel". Only for this machine.
/// "purse", with an account and its token in their place, is told what the player has, in hundredths of a bean.
public sealed class PaymentService(RealmServer realm)
{
    public const string Path = "/payment";

    const int LongestForm = 1024;

    public void Map(IEndpointRouteBuilder web) => web.MapPost(Path, (RequestDelegate)Take);

    async Task Take(HttpContext context)
    {
        string? answer = null;
        if (
            context.Request is { HasFormContentType: true, ContentLength: <= LongestForm }
            && context.Connection.RemoteIpAddress is { } from
            && System.Net.IPAddress.IsLoopback(from)
        )
        {
            var form = await context.Request.ReadFormAsync();
            if (long.TryParse(form["order"], out long order))
                answer = await realm.Thread.Run(() => Answer(order, form["secret"].ToString(), form["result"].ToString()));
        }
        context.Response.StatusCode = answer != null ? StatusCodes.Status200OK : StatusCodes.Status400BadRequest;
        await context.Response.WriteAsync(answer ?? "");
    }

    /// None when there is no such order, or it cannot be paid.
    string? Answer(long order, string secret, string result)
    {
        string? answer = null;
        var purchases = realm.Game.Areas.OfType<PurchaseArea>().Single();
        realm.Game.Change(() =>
            answer = result switch
            {
                "purse" => purchases.PurseOf((int)order, secret)?.Content.ToString(CultureInfo.InvariantCulture),
                "paid" or "cancel" when purchases.Settle(order, secret, result == "paid") => "",
                _ => null,
            }
        );
        return answer;
    }
}
