namespace Engine;

/// <summary>The battle's shaders. Colours are squared before the light and rooted after it.</summary>
internal static class Shaders
{
    const string light = """
        uniform vec3 eye; uniform vec3 toSun; uniform vec3 sun; uniform vec3 sky; uniform vec3 bounce; uniform vec3 rim;
        uniform vec4 fog; uniform vec4 focus; uniform vec4 screen;

        vec3 lighten(vec3 a, vec3 normal, vec3 view, float open, float gloss) {
            float lit = smoothstep(-.3, .8, dot(normal, toSun));
            vec3 c = a * (mix(bounce, sky, normal.y * .5 + .5) * open + sun * lit * mix(open, 1., .45));
            float facing = max(dot(normal, view), 0.);
            float edge = max(1. - facing, 0.), glint = max(dot(normal, normalize(view + toSun)), 0.);
            glint *= glint; glint *= glint;
            float sharp = glint * glint; sharp *= sharp;
            c += rim * (.35 + a) * edge * edge * sqrt(edge) * smoothstep(-.1, .6, dot(normal, vec3(.35, .45, -.82))) * 1.5 * open;
            return c + sun * gloss * sharp * sharp * glint * .9;
        }

        // Fog, a film-like curve, a little more contrast and colour, cool darks, vignette.
        vec3 develop(vec3 c, vec3 place, vec2 q) {
            c = mix(c, fog.rgb, .6 * smoothstep(fog.w, focus.w, focus.z - place.z));
            c = sqrt(c * (1. + c * .12) / (1. + c * .32));
            c = mix(c, c * c * (3. - 2. * c), .3);
            float grey = dot(c, vec3(.3, .59, .11));
            c = mix(vec3(grey), c, 1.1);
            c = mix(c * vec3(.96, .97, 1.08), c, smoothstep(0., .55, grey));
            q.y = min(q.y, .25);
            return c * (1. - dot(q, q) * .4);
        }

        vec3 figure(vec3 place, vec3 n, vec3 a, float open, float shine, vec4 state, vec3 halo) {
            vec3 view = normalize(eye - place);
            a *= a;
            float glow = max(shine - 1., 0.);
            float facing = max(dot(n, view), 0.), up = smoothstep(-.1, .6, dot(n, vec3(.35, .45, -.82)));
            vec3 c = mix(lighten(a, n, view, open, shine > 1. ? 0. : shine), a * 1.5, glow);
            c *= mix(1., smoothstep(0., .45, facing), .62 * (1. - glow) * (1. - up) * state.w);
            float edge = max(1. - facing, 0.);
            c += halo * (.2 + .8 * edge * sqrt(edge));
            return mix(c, vec3(2.6, 1.4, .95) * (.3 + .7 * facing * facing * open), state.x);
        }

        """;

    const string pixelLight =
        "#version 330\n"
        + light
        + """
            out vec4 pixel;
            vec3 develop(vec3 c, vec3 place) { return develop(c, place, (gl_FragCoord.xy - screen.xy) / screen.zw - .5); }

            """;

    // Falls from 1 to 0 between two edges. With its edges the other way round smoothstep would do the same on most
    // graphics cards, but none has to.
    const string falling = """
        #version 330
        float fall(float from, float to, float x) { return 1. - smoothstep(from, to, x); }

        """;

    /// <summary>Places the corners of a figure that is lit at each pixel.</summary>
    public const string FigureVertex = "#version 330\n" + light + figureVertex;

    /// <summary>
    /// Places and lights the corners of a horde's figure: far fewer than its pixels, while its triangles are small.
    /// </summary>
    public const string CrowdVertex = "#version 330\n#define CROWD\n" + light + figureVertex;

    /// <summary>Lays the corners of a figure flat on the ground, away from the sun.</summary>
    public const string ShadowVertex = "#version 330\n#define SHADOW\n" + light + figureVertex;

    // Instance: place, yaw | scale, stretch, pose, tint | flash, dissolve, seed, ink | glow or outline colour, pitch.
    const string figureVertex = """
        in vec3 vertexPosition; in vec2 vertexTexCoord; in vec3 vertexNormal; in vec4 vertexColor;
        layout(location = 10) in mat4 instanceTransform;
        uniform mat4 mvp; uniform sampler2D poses;
        uniform vec4 pass;                       // lean, lean by distance, outline width; below 0 = units before its place, above = as deep as the ground
        #ifdef CROWD
        out vec3 lit;
        #elif !defined(SHADOW)
        out vec3 place; out vec3 normal; out vec4 colour; out vec3 tint; out vec3 rest; out float shine;
        flat out vec4 state; flat out vec4 extra;
        #endif

        // Cosine and sine to a thousandth: the exact ones are slow where corners are worked out in software.
        vec2 turn(float angle) {
            vec2 t = fract(angle * .159155 + vec2(.75, .5)) - .5;
            t *= 8. - 16. * abs(t);
            return t * (.775 + .225 * abs(t));
        }

        void main() {
            mat4 instance = transpose(instanceTransform);
            vec4 where = instance[0], body = instance[1], mood = instance[2], more = instance[3];
            int row = int(body.z + vertexTexCoord.x + .5);
            ivec2 at = ivec2((row & 511) * 3, row >> 9);
            vec4 x = texelFetch(poses, at, 0), y = texelFetch(poses, at + ivec2(1, 0), 0), z = texelFetch(poses, at + ivec2(2, 0), 0);
            vec4 p4 = vec4(vertexPosition, 1.);
            vec3 p = vec3(dot(x, p4), dot(y, p4), dot(z, p4));
            vec3 n = normalize(vec3(dot(x.xyz, vertexNormal), dot(y.xyz, vertexNormal), dot(z.xyz, vertexNormal)));
        #if !defined(SHADOW) && !defined(CROWD)
            p += n * pass.z / body.x;
        #endif
            p.y *= 1. + body.y; p.xz *= 1. - body.y * .5;
            if (more.w != 0.) {                  // bodies are about two units high, so they tumble about one
                vec2 fall = turn(more.w); float f = fall.x, d = fall.y;
                p.yz = vec2((p.y - 1.) * f - p.z * d + 1., (p.y - 1.) * d + p.z * f);
                n.yz = vec2(n.y * f - n.z * d, n.y * d + n.z * f);
            }
            vec2 yaw = turn(where.w); float c = yaw.x, s = yaw.y;
            p.xz = vec2(p.x * c + p.z * s, p.z * c - p.x * s);
            n.xz = vec2(n.x * c + n.z * s, n.z * c - n.x * s);
        #ifdef SHADOW                            // flat on the ground, away from the sun; what dissolves or sinks takes its shadow along
            p *= body.x * (1. - mood.y);
            p.y += where.y;
            p.xz *= clamp(1. + p.y * 3., 0., 1.);
            p.y = max(p.y, 0.);
            p.xz += where.xz - toSun.xz / toSun.y * p.y;
            gl_Position = mvp * vec4(p.x, 0., p.z, 1.);
        #else
            p = p * body.x + where.xyz;          // a lean away from the camera keeps faces in sight
            p.z -= (p.y - where.y) * (pass.x > 0. ? clamp(pass.x + (where.z - focus.z) * pass.y, .08, .85) : 0.);
        #ifndef CROWD
            if (pass.z > 0.) p += normalize(p - eye) * .8 * body.x;   // behind the body: only the silhouette keeps its line
        #endif
            vec3 bits = floor(body.w / vec3(65536., 256., 1.));
            bits = vec3(bits.x, bits.y - bits.x * 256., bits.z - bits.y * 256.) / 128.;
            gl_Position = mvp * vec4(p, 1.);
        #ifdef CROWD
            lit = develop(figure(p, n, vertexColor.rgb * bits, vertexColor.a, vertexTexCoord.y, mood, more.rgb), p, gl_Position.xy / gl_Position.w * .5);
            if (pass.w > 0.) {                   // along the line of sight down to a hundredth of its height
                vec4 lower = mvp * vec4(mix(p, eye, p.y * .99 / (p.y - eye.y)), 1.);
                gl_Position.z = lower.z / lower.w * gl_Position.w;
            }
        #else
            place = p; normal = n; colour = vertexColor; tint = bits; shine = vertexTexCoord.y; rest = vertexPosition;
            state = mood; extra = more;
            if (pass.w < 0.) {
                vec4 nearer = mvp * vec4(p + normalize(p - eye) * pass.w, 1.);
                gl_Position.z = nearer.z / nearer.w * gl_Position.w;
            }
        #endif
        #endif
        }
        """;

    const string figureInputs = """
        in vec3 place; in vec3 normal; in vec4 colour; in vec3 tint; in vec3 rest; in float shine;
        flat in vec4 state; flat in vec4 extra;
        vec3 figure() { return figure(place, normalize(normal), colour.rgb * tint, colour.a, shine, state, extra.rgb); }

        """;

    /// <summary>Lights a figure at each pixel.</summary>
    public const string Figure =
        pixelLight
        + figureInputs
        + """
            void main() { pixel = vec4(develop(figure(), place), 1.); }
            """;

    /// <summary>Passes on the light that <see cref="CrowdVertex"/> has worked out.</summary>
    public const string Crowd = """
        #version 330
        in vec3 lit; out vec4 pixel;
        void main() { pixel = vec4(lit, 1.); }
        """;

    /// <summary>Lights a figure, and eats it away by noise with a glowing edge.</summary>
    public const string Dissolving =
        pixelLight
        + figureInputs
        + """
            float chance(vec3 p) { p = fract(p * .3183 + .1) * 17.; return fract(p.x * p.y * p.z * (p.x + p.y + p.z)); }
            float noise(vec3 p) {
                vec3 i = floor(p), f = fract(p); f = f * f * (3. - 2. * f); vec2 o = vec2(0, 1);
                return mix(mix(mix(chance(i), chance(i + o.yxx), f.x), mix(chance(i + o.xyx), chance(i + o.yyx), f.x), f.y),
                           mix(mix(chance(i + o.xxy), chance(i + o.yxy), f.x), mix(chance(i + o.xyy), chance(i + o.yyy), f.x), f.y), f.z);
            }
            void main() {
                float left = noise(rest * 3.2 + state.z * 9.) * .8 + rest.y * .09 - state.y * 1.03;
                if (left < 0.) discard;
                vec3 c = mix(vec3(2.2, .9, .25), figure(), smoothstep(0., .14, left));
                pixel = vec4(develop(mix(c, vec3(1.8, .6, 1.2), state.y * .35), place), 1.);
            }
            """;

    /// <summary>Fills a figure's hull with the colour of its outline.</summary>
    public const string Outline =
        pixelLight
        + """
            in vec3 place; flat in vec4 extra;
            void main() { pixel = vec4(develop(extra.rgb * extra.rgb, place), 1.); }
            """;

    /// <summary>Marks the pixels that lie in shadow.</summary>
    public const string Shadow = """
        #version 330
        out vec4 pixel;
        void main() { pixel = vec4(1.); }
        """;

    /// <summary>Covers the whole picture with one quad.</summary>
    public const string WholeVertex = """
        #version 330
        in vec3 vertexPosition; out vec2 at;
        void main() { at = vertexPosition.xz + .5; gl_Position = vec4(vertexPosition.xz * 2., 0., 1.); }
        """;

    /// <summary>
    /// Blurs the small picture of the shadows, which is far less work than blurring them for each pixel of the ground.
    /// </summary>
    public const string Soften = """
        #version 330
        in vec2 at; uniform sampler2D shadows; uniform vec4 screen; out vec4 pixel;
        void main() {
            vec2 o = 1. / screen.zw;
            pixel = texture(shadows, at) * .24 + .19 * (texture(shadows, at + vec2(o.x, o.y * .4)) + texture(shadows, at + vec2(-o.x * .4, o.y))
                + texture(shadows, at - vec2(o.x, o.y * .4)) + texture(shadows, at - vec2(-o.x * .4, o.y)));
        }
        """;

    /// <summary>Moves the ground's plane under the camera's focus.</summary>
    public const string GroundVertex = """
        #version 330
        in vec3 vertexPosition; uniform mat4 mvp; uniform vec4 focus; out vec3 place;
        void main() { place = vertexPosition + vec3(focus.x, 0., focus.z); gl_Position = mvp * vec4(place, 1.); }
        """;

    /// <summary>Colours the ground from its painted tile and the blurred shadows.</summary>
    public const string Ground =
        pixelLight
        + """
            in vec3 place; uniform sampler2D paint; uniform sampler2D shadows; uniform vec3 shade; uniform float tile;
            void main() {
                vec3 a = texture(paint, place.xz / tile).rgb; a *= a;
                float dark = textureLod(shadows, (gl_FragCoord.xy - screen.xy) / screen.zw, 0.).r;
                float pool = mix(1.1, .86, smoothstep(4., 26., length((place.xz - focus.xz) * vec2(1., .8))));
                pixel = vec4(develop(a * 1.15 * pool * mix(vec3(1.), shade, dark), place), 1.);
            }
            """;

    /// <summary>
    /// Places a zone. An instance is: x, z, angle, height | width, length, shape, progress | colour | spread, dashes,
    /// time, light.
    /// </summary>
    public const string ZoneVertex = """
        #version 330
        in vec3 vertexPosition; layout(location = 10) in mat4 instanceTransform; uniform mat4 mvp;
        out vec2 at; out vec3 place; flat out vec4 size; flat out vec4 colour; flat out vec4 more;
        void main() {
            mat4 instance = transpose(instanceTransform);
            vec4 where = instance[0]; size = instance[1]; colour = instance[2]; more = instance[3];
            at = vertexPosition.xz * 2. * (size.xy + .4);
            float c = cos(where.z), s = sin(where.z);
            place = vec3(where.x + at.x * c + at.y * s, where.w, where.y + at.x * s - at.y * c);
            gl_Position = mvp * vec4(place, 1.);
        }
        """;

    /// <summary>Draws each <see cref="ZoneShape"/> by formula.</summary>
    public const string Zone =
        falling
        + """
            in vec2 at; in vec3 place; flat in vec4 size; flat in vec4 colour; flat in vec4 more; uniform vec4 focus; out vec4 pixel;

            // Inside, a fill that grows with the charge; at the edge a solid rim and a cream line. To one man in twelve the
            // red has the colour of grass and stubble, and the line is all he sees.
            void warning(float away, float grown, float extra, out float a, out float line) {
                float inside = fall(-.05, .05, away);
                a = inside * (.6 + grown * .2 + extra) + fall(.08, .12, abs(away + .1));
                line = fall(.08, .12, abs(away + .29));
            }

            void main() {
                int shape = int(size.z + .5);
                float far = length(at), around = atan(at.x, at.y), radius = size.x, a = 0., line = 0.;
                if (shape == 0) {
                    float core = far - radius * size.w;
                    warning(far - radius, fall(-.05, .05, core), .1 * smoothstep(radius * .2, radius, far) + .06 * smoothstep(-.1, .1, sin(far * 3.2 - more.z * 7.)), a, line);
                    line += .7 * fall(.1, .14, abs(core)) * step(far, radius);
                } else if (shape == 1) {
                    vec2 q = abs(at) - size.xy;
                    float away = max(q.x, q.y), chevron = smoothstep(-.12, .12, sin((at.y + abs(at.x) * .9) * 2.2 - more.z * 7.) - .25);
                    warning(away, step((at.y + size.y) / (2. * size.y), size.w) * .8, chevron * .1, a, line);
                    line += chevron * .16 * step(away, 0.);
                } else if (shape == 2) {
                    float away = max(far - radius, (abs(around) - more.x) * far);
                    warning(away, fall(-.05, .05, far - radius * size.w), .08 * far / radius, a, line);
                } else if (shape == 3) {
                    float band = fall(more.x * .45, more.x, abs(far - radius + more.x));
                    a = band * (more.y > 0. ? smoothstep(-.25, 0., sin(around * more.y + more.z * 2.) + .45) : 1.);
                    a += size.w * smoothstep(radius * .2, radius, far) * step(far, radius - more.x) * .8;
                } else if (shape == 4) {
                    float t = far / radius;
                    a = fall(.96, 1., t) * smoothstep(.8, .97, t);
                    line = fall(0., .05, abs(t - .94)) * .8;
                } else {
                    float behind = mod(more.z - around, 6.2832) / more.x, tail = behind < 1. ? 1. - behind : 0., away = abs(far - radius);
                    a = fall(0., .6 * (.25 + .75 * tail), away) * tail * tail;
                    line = a * .6 * fall(0., .24, away);
                }
                vec3 c = mix(colour.rgb, vec3(1., .93, .8), clamp(line, 0., 1.) * .75);
                a = clamp(a + line * .9, 0., 1.) * colour.a * (1. - .6 * smoothstep(20., 50., focus.z - place.z));
                pixel = vec4(c * a, a * (1. - more.w));
            }
            """;

    /// <summary>
    /// Places a sprite. An instance is: place, turn | width, height, facing, light | area of the sheet | colour.
    /// </summary>
    public const string SpriteVertex = """
        #version 330
        in vec3 vertexPosition; layout(location = 10) in mat4 instanceTransform; uniform mat4 mvp; uniform vec3 right; uniform vec3 up; uniform vec3 eye;
        out vec2 at; flat out vec4 colour; flat out float bright;
        void main() {
            mat4 instance = transpose(instanceTransform);
            vec4 where = instance[0], size = instance[1], area = instance[2];
            colour = instance[3]; bright = size.w;
            vec2 q = vertexPosition.xz;
            at = area.xy + (q + .5) * area.zw;
            q = vec2(q.x, -q.y) * size.xy;
            float c = cos(where.w), s = sin(where.w);
            q = vec2(q.x * c - q.y * s, q.x * s + q.y * c);
            vec3 p = where.xyz;
            if (size.z < .5) p += right * q.x + up * q.y;
            else if (size.z < 1.5) p += vec3(q.x, 0, -q.y);
            else p += right * q.x + vec3(0, .86, -.5) * (q.y + size.y * .5);
            gl_Position = mvp * vec4(p, 1.);
            if (size.z < .5) {                   // hides behind nothing that it touches, the ground included
                vec4 nearer = mvp * vec4(p + normalize(eye - p) * size.y * .6, 1.);
                gl_Position.z = nearer.z / nearer.w * gl_Position.w;
            }
        }
        """;

    /// <summary>Colours a sprite from the sheet.</summary>
    public const string Sprite = """
        #version 330
        in vec2 at; flat in vec4 colour; flat in float bright; uniform sampler2D sheet; out vec4 pixel;
        void main() { vec4 t = texture(sheet, at); pixel = vec4(t.rgb * colour.rgb * colour.a, t.a * colour.a * (1. - bright)); }
        """;

    /// <summary>
    /// Places a piece of a ribbon. An instance is: start, width | end, width | angle of either side, alpha, light |
    /// colour.
    /// </summary>
    public const string RibbonVertex = """
        #version 330
        in vec3 vertexPosition; layout(location = 10) in mat4 instanceTransform; uniform mat4 mvp; uniform vec3 right; uniform vec3 up;
        out float across; flat out vec4 colour; flat out float bright;
        void main() {
            mat4 instance = transpose(instanceTransform);
            vec4 more = instance[2];
            bool end = vertexPosition.x > 0.;
            vec4 p = end ? instance[1] : instance[0];
            float angle = end ? more.y : more.x;
            across = vertexPosition.z * 2.;
            colour = vec4(instance[3].rgb, more.z); bright = more.w;
            gl_Position = mvp * vec4(p.xyz + (right * cos(angle) + up * sin(angle)) * across * p.w * .5, 1.);
        }
        """;

    /// <summary>Colours a ribbon, with a pale core and soft edges.</summary>
    public const string Ribbon =
        falling
        + """
            in float across; flat in vec4 colour; flat in float bright; out vec4 pixel;
            void main() {
                float a = fall(.8, 1., abs(across)) * colour.a;
                pixel = vec4(mix(colour.rgb, vec3(1.), .6 * fall(.2, .45, abs(across))) * a, a * (1. - bright));
            }
            """;

    /// <summary>
    /// Places a health bar. An instance is: place, share | width, height in thousandths of the picture's width |
    /// colour.
    /// </summary>
    public const string BarVertex = """
        #version 330
        in vec3 vertexPosition; layout(location = 10) in mat4 instanceTransform; uniform mat4 mvp; uniform vec4 screen;
        out vec2 at; flat out vec2 extent; flat out vec4 colour;
        void main() {
            mat4 instance = transpose(instanceTransform);
            vec4 size = instance[1];
            extent = size.xy * screen.z / 2000.;
            at = vertexPosition.xz * 2. * (extent + 6.) * vec2(1., -1.);
            colour = vec4(instance[2].rgb, instance[0].w);
            vec4 p = mvp * vec4(instance[0].xyz, 1.);
            gl_Position = p + vec4(at / screen.zw * 2. * p.w, 0., 0.);
        }
        """;

    /// <summary>Draws a health bar with its track and its shine.</summary>
    public const string Bar =
        falling
        + """
            in vec2 at; flat in vec2 extent; flat in vec4 colour; out vec4 pixel;
            float inside(vec2 p, vec2 size) { float r = min(size.x, size.y); vec2 q = abs(p) - size + r; return fall(-.7, .7, length(max(q, 0.)) - r); }
            void main() {
                vec4 c = vec4(.118, .078, .188, 1.) * inside(at, extent + extent.y * .45) * .94;
                c = mix(c, vec4(.29, .235, .36, 1.), inside(at, extent));
                float full = extent.x * colour.a;
                vec2 p = at + vec2(extent.x - full, 0.);
                if (full > .5) {
                    c = mix(c, vec4(colour.rgb, 1.), inside(p, vec2(full, extent.y)) * inside(at, extent));
                    c = mix(c, vec4(mix(colour.rgb, vec3(1.), .55), 1.), .8 * inside(p - vec2(0., extent.y * .4), vec2(full - extent.y * .5, extent.y * .26)) * step(extent.y, full));
                }
                pixel = c;
            }
            """;
}
