using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Morvex.Realm;

/// <summary>Takes the clients' error reports (form posts to /report) and appends them to a file of limited size.</summary>
public sealed class ErrorReports(string path)
{
    const int LongestReport = 64 << 10;
    const long LongestFile = 8 << 20;

    static readonly string[] fields = ["occur_time", "type", "user_id", "server_id", "condition", "stack_trace"];

    readonly SemaphoreSlim writing = new(1);

    public void Map(IEndpointRouteBuilder web) => web.MapPost("/report", (RequestDelegate)Take);

    async Task Take(HttpContext context)
    {
        if (!context.Request.HasFormContentType || context.Request.ContentLength is null or > LongestReport)
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }
        var form = await context.Request.ReadFormAsync();
        string report = string.Join('\n', fields.Select(field => $"{field}: {form[field]}")) + "\n\n";
        await writing.WaitAsync();
        try
        {
            // A full file is renamed to .old and replaces the one before it. A valid report is always accepted, or its sender would repeat it forever.
            if (File.Exists(path) && new FileInfo(path).Length > LongestFile)
                File.Move(path, path + ".old", overwrite: true);
            await File.AppendAllTextAsync(path, report);
        }
        finally
        {
            writing.Release();
        }
    }
}
