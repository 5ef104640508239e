using Microsoft.AspNetCore.Builder;
using Microsoft.Extensions.FileProviders;

namespace Morvex.Realm;

/// <summary>Serves the bundles and SimpleManifest.json below /content/.</summary>
static class ContentService
{
    public static void Map(WebApplication web, string folder)
    {
        if (Directory.Exists(folder))
            web.UseStaticFiles(
                new StaticFileOptions
                {
                    RequestPath = "/content",
                    FileProvider = new PhysicalFileProvider(folder),
                    ServeUnknownFileTypes = true,
                    DefaultContentType = "application/octet-stream",
                }
            );
    }
}
