using System.Globalization;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Morvex.Realm;

/// <summary>
/// Takes payments in play money: form posts to /payment with the order, its secret and the result, "paid" or "cancel". Only from this machine.
///
/// With the result "purse", the form has an account and its token in place of the order and its secret. The answer is how much play money the player has, in
/// hundredths of a bean.
/// </summary>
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

    /// <summary>Returns the answer, or null if there is no such order or it can't be paid.</summary>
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
