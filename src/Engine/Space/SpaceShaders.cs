namespace Morvex.Engine;

/// <summary>
/// The shaders of the 3D scenes. Light is calculated per vertex, in linear space. The sun's shadow, the tone curve and the vignette
/// are applied per pixel to static objects, and per vertex to moving ones, whose triangles are hardly larger than a pixel.
/// Colours and light are `centroid`, because anti-aliasing would otherwise also calculate them beside a triangle, where they can be far off.
/// </summary>
static class SpaceShaders
{
    public const string Version = "#version 330\n";

    /// <summary>Converts light to the colour on the screen. `off` is the offset from the middle, as a fraction of the picture's size.</summary>
    const string Finish = """
        uniform sampler2D shadows;
        uniform float shadowStep;                   // one texel of the shadow map; 0: nothing casts a shadow
        uniform vec3 frame;                         // 1 / width, 1 / height, strength of the vignette

        float lit(vec3 inSun, vec2 texels) { return step(inSun.z - 0.0012, textureLod(shadows, inSun.xy + texels * shadowStep, 0.0).r); }

        vec3 finish(vec3 c, vec2 off) {
            c = (c * (2.51 * c + 0.03)) / (c * (2.43 * c + 0.59) + 0.14);
            return sqrt(c * max(1.0 - dot(off, off) * frame.z, 0.0));
        }
        """;

    /// <summary>With LIVELY, draws a single model, moved by its joints; otherwise merged static objects with their baked occlusion.</summary>
    public const string SolidVertex =
        Finish
        + """

            layout(location = 0) in vec3 place;
            layout(location = 1) in vec4 extra;         // joint, openness
            layout(location = 2) in vec3 normal;
            layout(location = 3) in vec4 paint;         // colour and glow
            uniform mat4 camera, sunCamera;
            uniform vec3 toSun, sun, sky, ground, fill, toFill, lampColors[LAMPS];
            uniform vec4 lamps[LAMPS];
            uniform vec4 outdoors[5];                   // room, fading, shade, afterglow, haze
            uniform int lampCount;
            #ifdef LIVELY
            uniform vec4 joints[3 * JOINTS];
            uniform vec4 tint;
            uniform mat4 lampLight;                     // for a figure: all lamps at once, by the side that it turns to them
            uniform float grey;
            centroid out vec4 color;
            vec3 ambient, sunlight, inSun;
            #else
            centroid out vec3 ambient, sunlight, inSun;
            #endif

            void main() {
            #ifdef LIVELY
                int joint = int(extra.x + 0.5) * 3;
                vec4 p4 = vec4(place, 1.0);
                vec3 p = vec3(dot(p4, joints[joint]), dot(p4, joints[joint + 1]), dot(p4, joints[joint + 2]));
                vec3 n = normalize(vec3(dot(normal, joints[joint].xyz), dot(normal, joints[joint + 1].xyz), dot(normal, joints[joint + 2].xyz)));
                float open = mix(0.62, 1.0, max(clamp(place.y * 1.6, 0.0, 1.0), smoothstep(0.9, 1.0, n.y)));
                vec3 albedo = paint.rgb * tint.rgb;
                albedo = mix(albedo, vec3(dot(albedo, vec3(0.3, 0.59, 0.11))), grey);
            #else
                vec3 p = place, n = normal, albedo = paint.rgb;
                float open = extra.y / 255.0;
            #endif
                albedo *= albedo;
                float glow = paint.a;
                vec3 light = mix(ground, sky, n.y * 0.5 + 0.5) * open;
                light += fill * max(dot(n, toFill) * 0.75 + 0.25, 0.0) * (0.4 + 0.6 * open);

                // beyond the room its light fades into the evening, and colours with it
                vec4 beyond = max(vec4(outdoors[0].xy - p.xz, p.xz - outdoors[0].zw), 0.0);
                float faded = min(length(beyond * outdoors[1]), 1.0);
                float warm = (1.0 - faded) * (1.0 - faded) * (1.0 - min(faded * 6.0, 0.3));
                float haze = min(length(beyond) * outdoors[4].w, 0.7) * (1.0 - glow);
                albedo = mix(albedo, vec3(dot(albedo, vec3(0.3, 0.59, 0.11))), faded * 0.25 * (1.0 - glow)) * (1.0 - haze);
                light = mix(outdoors[2].rgb * (0.75 + 0.25 * n.y) * (0.15 + 0.85 * open), light, warm);

                for (int i = 0; i < lampCount; i++) {
                    vec3 way = lamps[i].xyz - p;
                    float far = dot(way, way);
                    light += lampColors[i] * ((max(dot(n, way) * inversesqrt(far + 0.01), 0.0) * 0.75 + 0.25) / (0.35 + far * 1.1)) * (0.35 + 0.65 * open);
                }
            #ifdef LIVELY
                light += (lampLight * vec4(n, 1.0)).rgb * (0.35 + 0.65 * open);
            #endif
                ambient = albedo * light + albedo * glow * vec3(2.6, 2.2, 1.7) + outdoors[4].rgb * haze;
                sunlight = albedo * mix(outdoors[3].rgb, sun, warm) * max(dot(n, toSun), 0.0) * (0.45 + 0.55 * open) * (1.0 - glow);
                inSun = (sunCamera * vec4(p + n * 0.02, 1.0)).xyz * 0.5 + 0.5;
                gl_Position = camera * vec4(p, 1.0);
            #ifdef LIVELY
                if (shadowStep > 0.0) sunlight *= lit(inSun, vec2(0.0));
                color = vec4(finish(ambient + sunlight, clamp(gl_Position.xy / gl_Position.w * 0.5, -0.5, 0.5)), 1.0) * tint.a;
            #endif
            }
            """;

    public const string StandingPixel =
        Finish
        + """

            centroid in vec3 ambient, sunlight, inSun;
            out vec4 result;
            uniform vec2 shadowShift;                   // in texels: the samples of a standing picture look at different ones
            uniform vec2 corner;                        // of the picture, in pixels: beside it, the window has black bars

            void main() {
                float share = 1.0;
                if (shadowStep > 0.0) {
                    share = 0.0;
                    for (int x = 0; x < 2; x++)
                        for (int y = 0; y < 2; y++) share += lit(inSun, vec2(x, y) * 2.0 + shadowShift) * 0.25;
                }
                result = vec4(finish(ambient + sunlight * share, (gl_FragCoord.xy - corner) * frame.xy - 0.5), 1.0);
            }
            """;

    public const string LivelyPixel = """
        centroid in vec4 color;
        out vec4 result;
        void main() { result = color; }
        """;

    public const string ShadowVertex = """
        layout(location = 0) in vec3 place;
        uniform mat4 camera;
        void main() { gl_Position = camera * vec4(place, 1.0); }
        """;

    public const string ShadowPixel = "void main() { }";

    /// <summary>Covers the whole target with a picture.</summary>
    public const string CopyVertex = """
        layout(location = 0) in vec3 place;
        out vec2 at;
        void main() { at = place.xy * 0.5 + 0.5; gl_Position = vec4(place, 1.0); }
        """;

    /// <summary>Copies the colour times `share`, or the colour with its depth, so that later objects can be hidden behind it.</summary>
    public const string CopyPixel = """
        in vec2 at;
        out vec4 result;
        uniform sampler2D picture, depths;
        uniform float share;                        // with depth: the strength of the vignette
        uniform vec2 corner, part;
        void main() {
        #if defined(SCALED) || defined(KEPT)
        #ifdef SCALED
            float depth = texture(depths, corner + at * part).r;
            result = texture(picture, corner + at * part);
        #else
            vec2 size = vec2(textureSize(picture, 0)), far = gl_FragCoord.xy + corner;
            ivec2 pixel = ivec2(far - size * step(size, far));
            float depth = texelFetch(depths, pixel, 0).r;
            result = texelFetch(picture, pixel, 0);
        #endif
            if (depth < 1.0) result.rgb *= sqrt(1.0 - dot(at - 0.5, at - 0.5) * share);
            gl_FragDepth = depth;
        #else
            result = texture(picture, at * part) * share;
        #endif
        }
        """;

    public const string CutoutVertex = """
        layout(location = 0) in vec3 place;
        layout(location = 3) in vec4 paint;
        uniform float share;                        // the strength of the vignette
        out vec4 at;                                // pixel of the picture, added depth, light
        void main() {
            at = vec4((paint.xz + paint.yw * 256.0) * 255.0, place.z, sqrt(max(1.0 - dot(place.xy, place.xy) * 0.25 * share, 0.0)));
            gl_Position = vec4(place.xy, 0.0, 1.0);
        }
        """;

    public const string CutoutPixel = """
        in vec4 at;
        out vec4 result;
        uniform sampler2D picture, depths;
        void main() {
            float depth = texelFetch(depths, ivec2(at.xy), 0).r;
            if (depth == 1.0) discard;
            result = vec4(texelFetch(picture, ivec2(at.xy), 0).rgb * at.w, 1.0);
            gl_FragDepth = depth + at.z;
        }
        """;
}
